/*
 * Runs the crow's talk as a chain of queued dialog steps, in which each answer queues the next
 * part. FirstFrame() asks the first question, AnswerFirst() the second, and AnswerSecond() brings
 * in the crow and the two boards. A refusal leads to Bail(), and a board to Stay() or GoBack().
 * GoBack() erases the save and goes through Zoom(), with Frame() setting the animation's speed, to
 * BeginAnew(). All these ways end in Quit().
 */
#include "game/story/endings/CrowEndScene.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Clock.h"
#include "engine/core/Engine.h"
#include "engine/core/Scenes.h"
#include "engine/data/Register.h"
#include "game/characters/npc/NPC.h"
#include "game/core/scene/GameController.h"
#include "game/core/sound/AudioManager.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/SpriteText.h"
#include "game/save/SaveManager.h"

namespace {

const std::string Voice = "npc.Crow.dialogPoint.";
}

// ---- A voice in the dark. ----

void CrowEndScene::FirstFrame() {
    Base::FirstFrame();
    GameController::ShowUi(false, this);
    // Done before the first question, so that this is the save's current scene however early the
    // talk breaks off.
    SaveManager::SetCurrentScene(Scenes::ActiveName());
    animator = Get<Animator>();
    DialogManager::AddPause(4);
    DialogManager::AddTextDescription(Voice + "endResetScene1.1");
    DialogManager::AddPause(2);
    DialogManager::AddTextDescription(Voice + "endResetScene1.2");
    DialogManager::AddPause(3);
    DialogManager::AddTextDescriptionOption(Voice + "endResetScene1.optionText", {Voice + "endResetScene1.option1", Voice + "endResetScene1.option2"},
                                            {this, &CrowEndScene::AnswerFirst});
}

void CrowEndScene::AnswerFirst(int answer) {
    // Answers count from 0. Here the second option goes on, in AnswerSecond() the first one does,
    // and anything else bails out.
    if (answer != 1) return Bail();
    DialogManager::AddPause(2);
    DialogManager::AddTextDescriptionOption(Voice + "endResetScene2.optionText", {Voice + "endResetScene2.option1", Voice + "endResetScene2.option2"},
                                            {this, &CrowEndScene::AnswerSecond});
}

void CrowEndScene::AnswerSecond(int answer) {
    if (answer != 0) return Bail();
    DialogManager::AddPause(3);
    // The order in the queue matters: the light comes on before the crow speaks, and the boards
    // appear after its last line.
    DialogManager::AddActionTrigger({this, &CrowEndScene::ShowCrow});
    crow->SayDialog("endResetScene3");
    DialogManager::AddActionTrigger({this, &CrowEndScene::ShowChoices});
}

void CrowEndScene::Bail() {
    // The boards are never shown on this way, and the save is not erased.
    DialogManager::AddPause(2);
    DialogManager::AddTextDescriptionSequence(Voice + "endResetSceneBail");
    DialogManager::AddPause(12);
    DialogManager::AddActionTrigger({this, [] { Quit(); }});
}

// ---- The crow, and two ways. ----

void CrowEndScene::ShowCrow() {
    animator->CrossFade("Idle");
    AudioManager::PlayRiff(spotlightSound, 1);
}

void CrowEndScene::ShowChoices() {
    // Keys and buttons choose, too.
    GameController::SetUiActionMap(true);
    choicesRoot->SetActive(true);
    stayText->SetText(DialogManager::GetFormattedDialog("resetChoice.stay"));
    goBackText->SetText(DialogManager::GetFormattedDialog("resetChoice.goBack"));
}

bool CrowEndScene::Choose() {
    // The first choice wins. A second call gets false, so Stay() and GoBack() can't both queue
    // their endings.
    if (!std::exchange(chooseOnce, false)) return false;
    choicesRoot->Destroy();
    GameController::SetUiActionMap(false);
    AudioManager::PlaySound(buttonSelect);
    return true;
}

void CrowEndScene::Stay() {
    if (!Choose()) return;
    DialogManager::AddPause(2);
    crow->SayDialog("endResetSceneBail");
    DialogManager::AddPause(3);
    DialogManager::AddActionTrigger({this, &CrowEndScene::Darken});
    DialogManager::AddPause(12);
    DialogManager::AddActionTrigger({this, [] { Quit(); }});
}

void CrowEndScene::Darken() {
    animator->CrossFade("Dark");
    AudioManager::PlayRiff(spotlightSound, 1);
}

void CrowEndScene::GoBack() {
    if (!Choose()) return;
    // Erased before the crow answers, so quitting during the zoom doesn't bring the old game back.
    SaveManager::ClearSaveData();
    crow->SayDialog("endResetSceneGoBack");
    DialogManager::AddPause(1);
    DialogManager::AddActionTrigger({this, &CrowEndScene::BeginZoom});
}

// ---- Through the crow's eye, to where it began. ----

Routine CrowEndScene::Zoom() {
    // With the default times, the zoom runs for 2 seconds before it is slowed to 0.1 and Frame()
    // takes over the speed. The riser starts at once, as musicDelay is 0. After 2 and then 4 more
    // seconds, 8 in all, the last text is queued.
    animator->CrossFade("Zoom");
    co_await Seconds(preZoomTime);
    animator->speed = 0.1f;
    lerpAnimSpeed = true;
    co_await Seconds(musicDelay);
    AudioManager::SetCustomParameter("riffPitch", zoomSpeed);
    AudioManager::PlayRiff(zoomRiser, zoomVolume);
    co_await Seconds(zoomTime - musicDelay);
    animator->speed = 1;
    co_await Seconds(zoomFullTime - zoomTime - musicDelay);
    DialogManager::AddTextDescriptionSequence(Voice + "endResetSceneGoBack2");
    DialogManager::AddActionTrigger({this, &CrowEndScene::BeginAnew});
}

void CrowEndScene::Frame() {
    if (!lerpAnimSpeed) return;
    // The time stops at zoomTime, so the curve is never asked beyond 1. With a zoomTime of 2, half
    // a second reads it at 0.25.
    currentLerpTime = std::min(currentLerpTime + Clock::FrameTime(), zoomTime);
    animator->speed = zoomCurve.At(currentLerpTime / zoomTime);
}

void CrowEndScene::BeginAnew() {
    // Once more: the time played, for example, has been saved since GoBack.
    SaveManager::ClearSaveData();
    Quit();
}

void CrowEndScene::Quit() { Engine::Quit(); }

REGISTER_COMPONENT(CrowEndScene,
                   FIELDS(crow, zoomCurve, preZoomTime, zoomTime, musicDelay, zoomFullTime, choicesRoot, stayText, goBackText, spotlightSound, buttonSelect,
                          zoomRiser, zoomSpeed, zoomVolume),
                   OPERATIONS(Stay, GoBack))
