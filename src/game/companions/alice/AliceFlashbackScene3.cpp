/*
 * Plays the end of the memory as one long timed sequence. The action "glitchToSword" starts
 * GlitchEnumerator, which takes the player from the cliff to the bed and on to the graves, with
 * fixed waits that add up to 71.25 seconds. Then SayLastWords speaks over a dark screen, and its
 * action trigger starts the load of the next scene. Frame merely keeps the screen shaking while
 * vibrateScreen is set.
 */
#include "game/companions/alice/AliceFlashbackScene3.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Instantiate.h"
#include "engine/core/Scenes.h"
#include "engine/data/Register.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/characters/npc/NPCLookTarget.h"
#include "game/core/input/HapticsController.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/GameSystem.h"
#include "game/core/scene/NextScene.h"
#include "game/core/scene/PlayerGear.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/ScreenEffects.h"
#include "game/core/sound/AudioManager.h"
#include "game/dialog/DialogManager.h"
#include "game/save/SaveManager.h"
#include "game/world/ways/Warp.h"

// The exchange returns the old glitchOnce and clears it, so the glitch starts the first time and a
// repeated action does nothing. Other actions don't use it up, as the name is compared first.
void AliceFlashbackScene3::PerformCustomAction(const std::string& anAction) {
    if (anAction == "cameraUp") SceneCamera::SetCameraAnimState("CameraUp2", 6);
    else if (anAction == "glitchToSword" && std::exchange(glitchOnce, false)) GlitchEnumerator();
}

void AliceFlashbackScene3::Frame() {
    // Each frame asks for another 0.1 seconds, so the shaking dies down soon after the flag is
    // cleared.
    if (vibrateScreen) SceneCamera::VibrateScreen(0.1f);
}

Routine AliceFlashbackScene3::GlitchEnumerator() {
    // Who reads on quickly would strike at her, or make her say it again.
    ScenePlayer::EnablePlayerControl(false, this);
    co_await Seconds(1);
    BeginGlitch();
    co_await Seconds(1.75f);
    WarpToBed();
    co_await Seconds(1);
    vibrateScreen = true;
    // The 7.5 matches the time the screen shakes: 3.5 seconds until Alice speaks and 4 more until
    // WarpToDeadWoods clears vibrateScreen.
    HapticsController::PerformCustomHaptic(0.2f, 7.5f, 0.5f);
    co_await Seconds(3.5f);
    if (postGlitchAlice) postGlitchAlice->ForceSayDialogAsynch("aliceFlashbackSwordGlitch", 5);
    co_await Seconds(4);
    WarpToDeadWoods();
    co_await Seconds(4);
    graveyardPlayer->CrossFade("GraveyardScene1");
    co_await Seconds(25);
    graveyardPortal->CrossFade("ExitPortal");
    co_await Seconds(27);
    ScreenEffects::FadeOutScreen(99);
    co_await Seconds(4);
    SayLastWords();
}

void AliceFlashbackScene3::BeginGlitch() {
    AudioManager::StopMusic();
    // The picture and the effects are optional; without them the animations still change.
    if (panoramaRenderer && panoramaGlitchSprite) panoramaRenderer->sprite = panoramaGlitchSprite;
    if (glitchEffects) glitchEffects->SetActive(true);
    SetAnimState("AliceGlitch1");
    ScenePlayer::playerControl->SetPlayerAnimState("PlayerAliceFlashbackGlitch");
}

void AliceFlashbackScene3::WarpToBed() {
    // WarpHere is called on the goal and is given the warp he comes from. The bed's warp is the
    // goal here and the origin in WarpToDeadWoods.
    glitchWarp->WarpHere(ScenePlayer::player->object, fromWarp);
    if (warpEffect) SceneCamera::AttachObjectToCamera(Instantiate(warpEffect));
    DialogManager::CancelAllDialog();
    // The interface stays hidden for the rest of this scene. SayLastWords arranges for it to show
    // again when the next one loads.
    GameController::ShowUi(false, this);
    if (glitchAliceAnim) glitchAliceAnim->CrossFade("Sick1");
    AudioManager::PlayRiff(riserAudio, 1);
}

void AliceFlashbackScene3::WarpToDeadWoods() {
    vibrateScreen = false;
    DialogManager::CloseAsynchBubbles();
    ScenePlayer::playerControl->SetPlayerAnimState("Idle");
    deadWoodsWarp->WarpHere(ScenePlayer::player->object, glitchWarp);
    // Without this the camera might still be at the bed, far from the graves.
    SceneCamera::InstantJumpCameraToPlayer();
    // From here graveyardPlayer plays his part, so the real player mustn't be seen beside it.
    ScenePlayer::playerControl->HidePlayer(true);
}

void AliceFlashbackScene3::SayLastWords() {
    // Fixed to the middle of the camera, the speaker is in view wherever the last warp has left
    // it.
    secretTextNpc->object->SetParent(SceneCamera::mainCamera->object);
    secretTextNpc->object->SetLocalPosition({});
    // The speaker has brought a darkness of his own: that of the fade-out would lie over his words.
    ScreenEffects::FadeInScreenInstant();
    secretTextNpc->SayDialog("postAliceFlashbackText");
    GameSystem::ShowUiOnSceneLoad();
    // Added after SayDialog, so that the load follows the last words.
    DialogManager::AddActionTrigger({this, [this] { LoadNextSceneEnumerator(); }});
}

Routine AliceFlashbackScene3::LoadNextSceneEnumerator() {
    co_await Seconds(1);
    // Gear, health and save are all settled before Load, so that the next scene finds them ready.
    PlayerGear::EnablePlayerGear();
    // Alice's memory has lowered his health to one heart. That ends here.
    ScenePlayer::player->GainHealthQuiet(999);
    DialogManager::SetAllowTextSkip(true);
    SaveManager::SetSpawnPointByName("");
    SaveManager::SetCurrentScene("ShatteredArea");
    GameSystem::SetFadeInOnSceneLoad(false);
    asyncLoad = NextScene::Load("ShatteredArea");
}

REGISTER_COMPONENT(AliceFlashbackScene3, FIELDS(fromWarp, glitchWarp, deadWoodsWarp, warpEffect, postGlitchAlice, panoramaRenderer, panoramaGlitchSprite,
                                                glitchEffects, glitchAliceAnim, graveyardPlayer, graveyardPortal, secretTextNpc, riserAudio))
