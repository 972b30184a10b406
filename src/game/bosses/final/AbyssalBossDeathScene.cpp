/*
 * Takes the fallen player out of the arena into a dim world, plays one of three kinds of scene
 * there and puts him back into the same fight. DeathSceneEnumerator enters the dim world and picks
 * the scene by deathCount and by whether Alice has been met. The two vague deaths and the cheers
 * end in ReturnToLife themselves. The meeting goes a longer way: MeetAlice opens a dialog, whose
 * end calls EndTalkWithAlice, which starts LeaveAlice and so ReturnToLife. Alice's old parent and
 * the camera's old distance and rise wait in members meanwhile, so StageAlice has to save them
 * before it changes anything.
 */
#include "game/bosses/final/AbyssalBossDeathScene.h"

#include <cmath>

#include "engine/audio/AudioSource.h"
#include "engine/audio/Mixer.h"
#include "engine/canvas/CanvasRect.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/core/Objects.h"
#include "engine/data/Register.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Screen.h"
#include "engine/maths/Random.h"
#include "game/bosses/final/AbyssalBoss.h"
#include "game/companions/alice/BunSister.h"
#include "game/core/camera/ColorCurve.h"
#include "game/core/camera/Follow3D.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/player/PlayerSlash.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/ScreenEffects.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/sound/MusicChunk.h"
#include "game/core/tools/GameTools.h"
#include "game/core/tools/RandomTools.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/TextBubble.h"
#include "game/dialog/UiText.h"
#include "game/save/AchievementController.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/story/endings/WorldBreakCutscene.h"

void AbyssalBossDeathScene::FirstFrame() {
    Base::FirstFrame();
    // BossGainHealth takes the lower of this ceiling and the boss's raised health. Left at 0, the
    // ceiling would bring the boss down to no health at the first return.
    if (abyssalBoss) currentBossCeiling = abyssalBoss->health;
    // If they met in an earlier fight, even the first death here shows her cheering, so her pose
    // has to be chosen beforehand.
    if (HasMainScenePlayed()) LetAliceCheer();
    DialogManager::CancelAllDialog();
}

void AbyssalBossDeathScene::Frame() {
    // They would go on over the black.
    if (GameController::IsLeaving()) ShowVagueText("");
}

void AbyssalBossDeathScene::Disabled() {
    // Who quits among the dead doesn't take their light along.
    ScreenEffects::ChangeBloom(0, 5);
    // Nor does he begin the fight anew with what he has left.
    SaveManager::SetCurrentHealth(SaveManager::GetMaxHealth());
}

bool AbyssalBossDeathScene::CanPlayScene() { return !SaveManager::IsNoFriendsEnding() && WorldBreakCutscene::ShouldShowAliceScene(); }

bool AbyssalBossDeathScene::HasMainScenePlayed() {
    // The saved story value is read on the first call alone. Later calls answer from
    // playedMainScene, which EndTalkWithAlice has to keep up to date.
    if (std::exchange(checkPlayedMainScene, false)) playedMainScene = Story::aliceAbyssScene;
    return playedMainScene;
}

// In the dim world

Routine AbyssalBossDeathScene::DeathSceneEnumerator() {
    EnterDeathWorld();
    // An earlier meeting goes before the count: whoever has had it is cheered from his first death
    // on. Otherwise deaths 0 and 1 are vague, 2 is the meeting, and anything above leads here as
    // well.
    if (HasMainScenePlayed() || deathCount > 2) {
        BeCheered();
    } else if (deathCount == 2) {
        MeetAlice();
    } else if (deathCount == 1) {
        // In the order of VagueDeath's fields: half speed, colour factor 0.5, then waits of 1, 4
        // and 2 seconds, 7 in all.
        DieVaguely({0.5f, 0.5f, 1, 4, 2, 8, 0.005f}, vagueBunFades);
    } else {
        // The first death is slower but shorter: time runs at 0.3, and the waits are 0.5, 1.5 and
        // 1 seconds, 3 in all.
        DieVaguely({0.3f, 1, 0.5f, 1.5f, 1, 4, 0.01f}, mimicPlayerFades);
    }
    // The chosen scene isn't awaited. This routine ends here, while the scene runs on and finds
    // its own way to ReturnToLife.
    co_return;
}

/// The camera looks so far beyond the player: at him, and not over him to the horizon.
constexpr float LookAhead = 4;

static void ShowSky(const Ref<Material>& sky) {
    if (sky && SceneCamera::mainCamera) SceneCamera::mainCamera->sky = sky;
}

// Makes the switch that all three kinds of death share. What is swapped here (worlds, look target,
// movement target, sky, interface) is swapped back in ReturnToLife, so a change to one belongs in
// the other too.
void AbyssalBossDeathScene::EnterDeathWorld() {
    normalWorld->SetActive(false);
    deathWorld->SetActive(true);
    // It is the player's child and moves along with him: if it stayed behind, the world would turn over as he passes it.
    const Vector2 place = ScenePlayer::player->Position(), way = Vector2(normalWorldLookTarget->Position()) - place;
    // The new target lies in the same direction as the arena's, but only LookAhead away, so the
    // view isn't turned by the switch. With the player at (0, 0) and the arena's target at (0,
    // 30), it comes to (0, 4).
    deathWorldLookTarget->SetPosition(Vector3(place + way.Normalized() * LookAhead));
    ScenePlayer::playerControl->SetMovementTarget3D(deathWorldLookTarget);
    ShowSky(deathWorldSkybox);
    lookat->focusTarget = deathWorldLookTarget;
    GameController::ShowUi(false);
    if (deathWorldAudioSnapshot) deathWorldAudioSnapshot->TransitionTo(0.1f);
    ScenePlayer::player->ResetBlinkAndFlash();
    // His last slash would hang beside him for as long as time crawls.
    for (const Ref<PlayerSlash>& each : Object::FindAll<PlayerSlash>()) each->DestroyEarly();
    ScenePlayer::playerControl->SetBound(false);
    const Ref<CanvasRect> words = vagueText ? vagueText->Get<CanvasRect>() : nullptr;
    if (words && GameTools::IsLandscape()) words->SetAnchored({0, -120});
}

// Plays a death without Alice: slow time and a colour curve at once, then the words, then a fade
// back that lasts secondsBack. He returns with a single point of health, unlike after the scenes
// with Alice, which call Heal.
Routine AbyssalBossDeathScene::DieVaguely(VagueDeath death, Ref<Object> fades) {
    Clock::SetTimeScale(death.timeScale);
    if (fades) {
        fades->SetActive(true);
        fades->SetPosition(ScenePlayer::player->Position());
        // They stand beyond him, wherever the camera looks from.
        fades->SetAngle(GameTools::GetAngleBetween(ScenePlayer::player->Position(), deathWorldLookTarget->Position()));
    }
    if (vagueColorCurve) ScreenEffects::ChangeColorImmediate(vagueColorCurve, death.colorFactor);
    ScreenEffects::ChangeBloom(0.5f, 0.3f);
    co_await Seconds(death.secondsBeforeText);
    PlayVagueText();
    co_await Seconds(death.secondsOfText);
    if (normalWorldSnapshot) normalWorldSnapshot->TransitionTo(death.secondsBack);
    // ReturnToLife sets the same curve at once, so the colours are normal when the fight goes on,
    // however far this fade has come.
    if (noColorCurve) ScreenEffects::ChangeColor(noColorCurve, 1, death.colorLerpTime);
    ScreenEffects::ChangeBloom(0, death.bloomLerpSpeed);
    co_await Seconds(death.secondsBack);
    ScenePlayer::player->SetHealthQuiet(1);
    ReturnToLife();
}

// Shows the next of the numbered texts on the label and on its fading copies. The number moves on
// only when a text was shown, so a missing key leaves everything as it was, and the next death
// asks for the same key again.
void AbyssalBossDeathScene::PlayVagueText() {
    const std::string key = vagueTextKeyBase + std::to_string(vagueTextKeyIndex);
    if (!vagueText || !DialogManager::DialogKeyExists(key)) return;
    vagueText->SetText(key, true);
    for (const Ref<UiText>& each : vagueTextFades) each->SetText(key);
    ++vagueTextKeyIndex;
}

// Alice

/// He lies there, and she stands over him with her foot ready to wake him.
static void PoseBoth(BunSister& alice) {
    ScenePlayer::playerControl->SetPlayerAnimState("AliceAbyss1");
    alice.SetAnimState("AbyssKick1");
}

// Opens the meeting and hands it over to the dialog. The routine is over as soon as the end action
// is set, and nothing in it leads back to the fight.
Routine AbyssalBossDeathScene::MeetAlice() {
    Log::Message("Starting alice abyss scene.");
    try {
        StageAlice();
    } catch (const std::exception& error) {
        // An error in the staging is logged and not passed on, since the way back to the fight
        // hangs on the dialog that is started below.
        Log::Error(std::string("Alice Abyss Scene Error: ") + error.what());
    }
    co_await EndOfFrame();
    co_await Seconds(0.25f);
    PoseBoth(*bunSister);
    Log::Message("Attempting to start Alice Abyss dialog...");
    bunSister->SayDialogUi("abyssDeath1");
    Log::Message("Setting Alice Abyss post-dialog action...");
    // EndTalkWithAlice starts the way back. Without this trigger the player would stay in the dim
    // world with his control switched off.
    DialogManager::AddActionTrigger({this, &AbyssalBossDeathScene::EndTalkWithAlice});
    Log::Message("Alice abyss scene started.");
}

void AbyssalBossDeathScene::StageAlice() {
    // The camera looks from the south, where the two stand side by side.
    deathWorldLookTarget->SetPosition(Vector3(Vector2(ScenePlayer::player->Position()) + Vector2(0, LookAhead)));
    lookat->MoveInstantly();
    bunSisterContainer->SetActive(true);
    // Has to be read before the container is hung on the player, or the player himself would be
    // remembered as its parent. EndTalkWithAlice and PlayPostText put it back there.
    bunSisterParent = bunSisterContainer->Parent();
    bunSisterContainer->SetParent(ScenePlayer::player->object);
    bunSisterContainer->SetLocalPosition({-0.55f, 0});
    // With no offset of her own inside the container, Alice stands exactly where the container is
    // placed.
    bunSister->object->SetLocalPosition({});
    // LeaveAlice restores both values, so they are taken before the lines below overwrite them.
    originalCameraTargetDistance = lookat->targetDistance;
    originalCameraRise = lookat->cameraRise;
    // The camera comes nearer, and as much lower. An upright picture is narrow, and has both of them in it from further away.
    const float distance = cameraTargetDistance * (Screen::Width() > Screen::Height() ? 1 : 1.8f);
    // The rise shrinks in the same proportion as the distance, which keeps the angle of the view.
    // It has to come first, as it still needs the old distance. From distance 24 and rise 6, a new
    // distance of 12 gives rise 3; on an upright screen 12 * 1.8 = 21.6 gives 5.4.
    lookat->cameraRise *= distance / lookat->targetDistance;
    lookat->targetDistance = distance;
    lookat->MoveInstantly();
    // ReturnToLife gives control back with the same `this`.
    ScenePlayer::EnablePlayerControl(false, this);
    ScenePlayer::playerControl->FaceDirection(Direction::Down);
    // Nobody sees him stand before she finds him.
    PoseBoth(*bunSister);
    AudioManager::MuteMusic(0.2f);
    ScreenEffects::ChangeBloom(0.25f, 0.3f);
}

void AbyssalBossDeathScene::EndTalkWithAlice() {
    ScenePlayer::playerControl->SetPlayerAnimState("AbyssAliceEnd");
    ScenePlayer::playerControl->FaceDirection(Direction::Down);
    Story::aliceAbyssScene = true;
    // HasMainScenePlayed no longer looks at the story value by now, so the copy has to be set as
    // well.
    playedMainScene = true;
    // Taken off the player again, so that she doesn't move along with him later.
    bunSisterContainer->SetParent(bunSisterParent);
    AchievementController::UnlockAchievement(AchievementController::TalkToAlice);
    LeaveAlice();
}

Routine AbyssalBossDeathScene::LeaveAlice() {
    Clock::SetTimeScale(0.75f);
    co_await Seconds(1.5f);
    if (normalWorldSnapshot) normalWorldSnapshot->TransitionTo(1.5f);
    // The camera gets its old values while the dim world is still shown. ReturnToLife then calls
    // MoveInstantly, after the arena's look target is back.
    lookat->targetDistance = originalCameraTargetDistance;
    lookat->cameraRise = originalCameraRise;
    ScreenEffects::ChangeBloom(0, 0.01f);
    co_await Seconds(1.5f);
    Heal();
    LetAliceCheer();
    ReturnToLife();
}

// Her cheers

Routine AbyssalBossDeathScene::BeCheered() {
    // The short scene for everyone who knows her: a cheer, her song, and back after 2 + 2 + 0.5
    // seconds. No dialog has to be closed, and the player's control isn't taken away here.
    co_await EndOfFrame();
    PlayPostText();
    ScreenEffects::ChangeBloom(0.25f, 0.3f);
    // The fight's music is silenced only when there is a song to play in its place.
    if (deathSceneAudioSource) {
        AudioManager::MuteMusic(0.2f);
        deathSceneAudioSource->SetTime(RandomTools::RandomFloat(musicRandomStart, musicRandomEnd));
        deathSceneAudioSource->Play();
    }
    co_await Seconds(2);
    ScreenEffects::ChangeBloom(0, 0.01f);
    co_await Seconds(2);
    if (normalWorldSnapshot) normalWorldSnapshot->TransitionTo(0.5f);
    co_await Seconds(0.5f);
    Heal();
    if (bossMusic) bossMusic->Play();
    LetAliceCheer();
    ReturnToLife();
}

// Places Alice near the player and lets her say the next cheer in a bubble that doesn't hold up
// the scene.
void AbyssalBossDeathScene::PlayPostText() {
    constexpr int Cheers = 10;
    bunSisterContainer->SetActive(true);
    if (bunSisterParent) bunSisterContainer->SetParent(bunSisterParent);
    bunSisterContainer->SetPosition(GetPostBunPosition());
    bunSister->SayDialogUiAsynch(postTextKeyBase + std::to_string(postTextKeyIndex), 5);
    // Kept so that ReturnToLife can remove the bubble, should it still be there when the fight
    // goes on.
    asynchBubble = bunSister->currentAsynchBubble;
    // Runs from 1 to 10 and round again: 9 % 10 + 1 is 10, and 10 % 10 + 1 is 1.
    postTextKeyIndex = postTextKeyIndex % Cheers + 1;
}

// Picks a spot from the player's movement direction and a random scatter, then corrects it in his
// own frame before turning it into the world's. Because the turn comes last, sideways and behind
// mean the same whichever way he looks.
Vector3 AbyssalBossDeathScene::GetPostBunPosition() const {
    const Ref<PlayerControl> hero = ScenePlayer::playerControl;
    Vector2 offset = hero->GetMovementDirection().Normalized() * 3 + Random::Shared().PointInCircle() * 3;
    // Alice stands behind the player or beside him: before him she would hide him, or be out of the picture.
    offset.y = std::abs(offset.y);
    // An upright picture shows little more than that to his sides.
    if (Screen::Width() < Screen::Height()) offset.x = std::clamp(offset.x, -3.0f, 3.0f);
    // Keeps her at least 1 to the side, so that the two don't overlap: 0.4 becomes 1, and -0.2
    // becomes -1. The limit of 3 above is wider, so the two rules can't clash.
    if (std::abs(offset.x) < 1) offset.x = std::copysign(1.0f, offset.x);
    return hero->Position() + Vector3(hero->RotateVectorForMovementTarget(offset));
}

void AbyssalBossDeathScene::LetAliceCheer() {
    // Only the name is stored here and nothing is played. In BeCheered she has already had her say
    // by then, so this choice is for a later death.
    if (bunSister) bunSister->startAnimStateName = "AbyssCheer" + std::to_string(RandomTools::RandomIntInclusive(1, 3));
}

void AbyssalBossDeathScene::Heal() { ScenePlayer::player->GainHealthQuiet(999); }

// Back to the fight

void AbyssalBossDeathScene::ReturnToLife() {
    // The common end of every death scene. It also undoes things that a given scene may not have
    // done, so it can follow any of the three.
    ScenePlayer::EnablePlayerControl(true, this);
    ShowVagueText("");
    if (asynchBubble) asynchBubble->object->Destroy();
    Clock::SetTimeScale(1);
    deathWorld->SetActive(false);
    bunSisterContainer->SetActive(false);
    normalWorld->SetActive(true);
    lookat->focusTarget = normalWorldLookTarget;
    ScenePlayer::playerControl->SetMovementTarget3D(normalWorldLookTarget);
    // Comes after the focus has changed, so that the camera jumps to the arena instead of
    // travelling there from the dim world's target.
    lookat->MoveInstantly();
    ShowSky(normalWorldSkybox);
    GameController::ShowUi(true);
    ScenePlayer::player->ResetBlinkAndFlash();
    BossGainHealth();
    if (noColorCurve) ScreenEffects::ChangeColorImmediate(noColorCurve, 1);
    ScreenEffects::ChangeBloom(0, 5);
    Objects::SetActive({mimicPlayerFades, vagueBunFades}, false);
    // Counted at the end, so DeathSceneEnumerator sees the number of deaths already finished: 0
    // during the first, 2 during the meeting.
    ++deathCount;
}

void AbyssalBossDeathScene::ShowVagueText(const std::string& text) {
    if (vagueText) vagueText->SetText(text);
    for (const Ref<UiText>& each : vagueTextFades) each->SetText(text);
}

// Gives the boss up to maxHealthGain back, but never above the last ceiling, which can only sink.
// With a gain of 10 and a start at 100: dying at 60 gives 70; dying next at 65 gives 70 and not
// 75; dying at 30 gives 40.
void AbyssalBossDeathScene::BossGainHealth() {
    if (!abyssalBoss) return;
    currentBossCeiling = std::min(abyssalBoss->health + maxHealthGain, currentBossCeiling);
    abyssalBoss->health = currentBossCeiling;
    abyssalBoss->ResetBlinkAndFlash();
}

REGISTER_COMPONENT(AbyssalBossDeathScene,
                   FIELDS(normalWorld, deathWorld, normalWorldLookTarget, deathWorldLookTarget, normalWorldSkybox, deathWorldSkybox, lookat,
                          deathWorldAudioSnapshot, normalWorldSnapshot, vagueColorCurve, noColorCurve, vagueText, vagueTextFades, vagueTextKeyBase,
                          mimicPlayerFades, vagueBunFades, bunSisterContainer, bunSister, bunSisterParent, cameraTargetDistance, postTextKeyBase,
                          deathSceneAudioSource, bossMusic, musicRandomStart, musicRandomEnd, abyssalBoss, maxHealthGain))
