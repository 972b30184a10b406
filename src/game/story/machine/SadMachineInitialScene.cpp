/*
 * Runs the nightmare from a silent wait to the player's waking. StartScene takes control from the
 * player and WaitToTurnOn says the first line; from there GetNextPoint leads through the
 * questions, while actions named in the dialog start the music, the pictures and the end.
 * StoryEndCoroutine breaks the story off and hands over to StoryEndCoroutine2, which calls
 * EndGlitch. Only there does the player get control back.
 */
#include "game/story/machine/SadMachineInitialScene.h"

#include <array>

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "game/characters/npc/SceneCapableDialog.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/sound/MusicChunk.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/TextBubble.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/story/nightmares/NightmareController.h"

// The base's start isn't wanted: here nothing is said before the machine has woken.
void SadMachineInitialScene::StartScene() {
    if (!CanPlayScene()) return;
    isPlaying = hasPlayedOnce = true;
    ScenePlayer::EnablePlayerControl(false, this);
    ScenePlayer::playerControl->FaceDirection(Direction::Up);
    WaitToTurnOn();
}

Routine SadMachineInitialScene::WaitToTurnOn() {
    co_await Seconds(2);
    // The speed is set before the target, so the move to the machine already uses it. The first
    // words come six seconds after the start.
    SceneCamera::SetCameraSpeed(cameraSpeed);
    SceneCamera::SetCameraTarget(machineCameraTarget);
    co_await Seconds(4);
    SayDialog("intro");
}

NextPoint SadMachineInitialScene::GetNextPoint(const std::string& point) {
    // In the order of its answers; after one of them the other two are left.
    static const std::array<std::string, 3> questions{"whoAreYou", "anyoneElse", "bring"};
    if (point == "intro") return "intro2";
    const int answer = GetNPC()->GetCharacterOptionResult(point);
    if (point == "intro2" && answer >= 0 && answer < 3) return questions[static_cast<size_t>(answer)];
    for (const std::string& each : questions) {
        // The first topic leads to its "Question" point, which offers the two that are left, and
        // the attached step clears oneMoreQuestion. The second topic therefore leads to its "End":
        // "whoAreYou" gives "whoAreYouQuestion", then "bring" gives "bringEnd".
        if (point == each) return {each + (oneMoreQuestion ? "Question" : "End"), [this] { oneMoreQuestion = false; }};
        if (point == each + "End") return "endOfQuestions";
        if (point != each + "Question" || answer < 0 || answer > 1) continue;
        // The index comes from the element's address, so the loop must go by reference; a copy
        // would have no place in the array.
        const int asked = static_cast<int>(&each - questions.data());
        // The answers skip the topic already asked. After "anyoneElse", index 1, answer 0 gives
        // "whoAreYou" and answer 1 becomes index 2, "bring".
        return questions[static_cast<size_t>(answer < asked ? answer : answer + 1)];
    }
    return "intro";
}

void SadMachineInitialScene::PerformCustomAction(const std::string& anAction) {
    if (anAction == "glitch1") {
        SceneCamera::ShakeScreen(1, 0.5f);
        AudioManager::PlaySound(shoutNoise);
    }
    if (anAction == "startMusic") sadMachineMusic->Play();
    if (anAction == "story1") ShowStory();
    if (anAction == "storyNext") storyAnim->SetTrigger("next");
    if (anAction == "storyEnd") StoryEndCoroutine();
}

void SadMachineInitialScene::ShowStory() {
    SceneCamera::SetCameraSpeed(storyCameraSpeed);
    SceneCamera::SetCameraTarget(storyCameraTarget);
    // The target moves only when the next bubble is created, not while the present line is still
    // being read.
    DialogManager::OnNextBubbleCreation({this, [this] {
                                             if (npc->dialogOverrideTarget) npc->dialogOverrideTarget->SetPosition(storyDialogTarget->Position());
                                         }});
}

void SadMachineInitialScene::BreakOff() {
    if (const Ref<DialogObject> bubble = DialogManager::GetCurrentTextBubble()) bubble->object->Destroy();
    DialogManager::CancelAllDialog();
}

Routine SadMachineInitialScene::StoryEndCoroutine() {
    // Stays off through both coroutines until EndGlitch allows it again, so the timed end can't be
    // hurried.
    DialogManager::SetAllowTextSkip(false, this);
    co_await Seconds(2.9f);
    // Must come before the last words are added, since it cancels all dialog.
    BreakOff();
    storyAnim->SetTrigger("glitch");
    AudioManager::StopMusic();
    AudioManager::PlaySound(glitchNoise, 0.8f);
    co_await Seconds(2.5f);
    SayLastWords("endGlitch.1");
    // Queued between the two texts: the riser starts after the first, and 2.5 seconds later
    // EndGlitch cuts off whatever is left of the second.
    DialogManager::AddActionTrigger({this, [this] { StoryEndCoroutine2(); }});
    SayLastWords("endGlitch.2");
}

void SadMachineInitialScene::SayLastWords(const char* point) {
    DialogManager::AddTextBubble(npc->GetFullCharacterDialogKey(point), storyCameraTarget, endBubbleSound, endBubble ? endBubble->object : nullptr);
}

Routine SadMachineInitialScene::StoryEndCoroutine2() {
    AudioManager::PlayMusicScheduled(endRiser, 0);
    co_await Seconds(2.5f);
    EndGlitch();
}

// Gives back what the scene has taken: text skipping, the camera and the player's control. The
// holder passed must be the same one that took them. It is also registered as an operation, so it
// can be called by name.
void SadMachineInitialScene::EndGlitch() {
    BreakOff();
    DialogManager::SetAllowTextSkip(true, this);
    SceneCamera::ResetCameraSpeed();
    SceneCamera::SetCameraTargetToPlayer();
    ScenePlayer::EnablePlayerControl(true, this);
    NightmareController::WakeFromNightmare();
    SaveManager::SetKilledBy("SadMachineNightmare");
    Story::sadMachineScene = true;
    EndScene();
}

REGISTER_COMPONENT(SadMachineInitialScene,
                   FIELDS(machineCameraTarget, storyCameraTarget, cameraSpeed, storyAnim, storyCameraSpeed, storyDialogTarget, sadMachineMusic, shoutNoise,
                          glitchNoise, endBubble, endBubbleSound, endRiser),
                   OPERATIONS(EndGlitch))
