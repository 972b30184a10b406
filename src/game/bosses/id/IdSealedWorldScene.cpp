/*
 * Plays a talk that turns a flat world into one with perspective and then brings in the final
 * boss. StartScene takes control from the player, and the opening line depends on story and
 * session values. Two actions named in the dialog queue the two coroutines. The first switches the
 * world, lets Frame glide the camera and Id to their places, and begins the second talk. The
 * second starts the music, wakes the boss, gives control back and destroys the scene's object, so
 * it has to come last.
 */
#include "game/bosses/id/IdSealedWorldScene.h"

#include <cmath>

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Clock.h"
#include "engine/core/Objects.h"
#include "engine/data/Register.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Material.h"
#include "engine/maths/Constants.h"
#include "engine/maths/Maths.h"
#include "game/bosses/final/AbyssalBoss.h"
#include "game/bosses/final/AbyssalBossDeathScene.h"
#include "game/bosses/final/SealedWorldLightning.h"
#include "game/characters/npc/SceneCapableDialog.h"
#include "game/core/camera/CameraShake.h"
#include "game/core/camera/FaceCamera3D.h"
#include "game/core/camera/Follow3D.h"
#include "game/core/camera/PerspectiveController.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/GameSystem.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/sound/MusicChunk.h"
#include "game/dialog/DialogManager.h"
#include "game/interface/hud/InventoryUI.h"
#include "game/save/StoryValues.h"
#include "game/world/conditions/EnableWhenOffCamera.h"
#include "game/world/looks/SwapSprites.h"
#include "game/world/scenery/ProximitySpawnPool.h"

void IdSealedWorldScene::AuthoringDefaults() {
    Base::AuthoringDefaults();
    sceneKey = "SealedWorldScene";
    sceneCanRepeat = true;
    endSceneOnDialogEnd = false;
    startingDialogKey = "sealedWorld1";
}

// The talk

bool IdSealedWorldScene::IsDarkMode() {
    // The count is read at the first call and kept, so sky, sprites, music and boss agree even if
    // it changes during the scene. Two defeats still give the normal boss, three give the dark
    // one.
    if (std::exchange(checkDarkMode, false)) isDarkMode = Story::idDefeatCount > 2;
    return isDarkMode;
}

void IdSealedWorldScene::StartScene() {
    // Taken only if the scene may play, since it is the end of AnimateAbyssalBossEnumerator that
    // gives control back, naming the same `this`.
    if (CanPlayScene()) ScenePlayer::EnablePlayerControl(false, this);
    Base::StartScene();
}

void IdSealedWorldScene::SayDialogOnSceneStart(bool) {
    std::string opening = "sealedWorld1repeat";
    // The flag is set by BossIntroEnumerator, so the full opening is said again until the world
    // has begun to tip in this session. Dark mode is asked first: with three defeats the hard mode
    // line wins, whether or not hasSeenId is set.
    if (!GameSystem::GetSessionBool(sayOnceKey, false)) {
        const bool hasMetId = Story::hasSeenId || Story::idStoleSadMachine;
        opening = IsDarkMode() ? "sealedWorld1HardMode" : hasMetId ? GetStartingDialogKey() : "sealedWorld1neverMet";
    }
    SayDialog(opening);
}

void IdSealedWorldScene::PerformCustomAction(const std::string& anAction) {
    // Both wait for his words: in a world that has tipped over they couldn't be read, and in a fight they would be in the way.
    if (anAction == "sealedAnim1") DialogManager::AddActionTrigger({this, [this] { BossIntroEnumerator(); }});
    if (anAction == "sealedAnim2") DialogManager::AddActionTrigger({this, [this] { AnimateAbyssalBossEnumerator(); }});
    Base::PerformCustomAction(anAction);
}

// The world tips over

void IdSealedWorldScene::SwitchTo3d() {
    // The scene has to stand on its own before the normal world goes: below that container it
    // would be destroyed with it.
    object->SetParent(nullptr);
    if (finalBossContainer) finalBossContainer->SetActive(true);
    if (normalWorldContainer) normalWorldContainer->Destroy();
    if (cameraFocus && GetPlayer()) {
        // The focus's own place is kept as the goal, and the focus itself is put just above the
        // player. Frame then glides it from there back to that goal.
        cameraFocusEndPosition = cameraFocus->Position();
        cameraFocus->SetPosition(GetPlayer()->Position() + GameController::UP_VECTOR_3D);
    }
    if (SceneCamera::mainCamera) SceneCamera::mainCamera->clearing = Camera::Clearing::Sky;
    if (perspectiveController) perspectiveController->SwitchPerspective(true);
    if (faceCamera3d) faceCamera3d->scriptEnabled = true;
    if (SceneCamera::mainCamera) SceneCamera::mainCamera->fieldOfView = fovStart;
    ShowSky();
    // The follower's own smoothness is put aside in cameraFollowSpeed, and the longer damp time
    // takes its place. BossIntroEnumerator puts it back when the transition is over.
    if (cameraFollow) cameraFollowSpeed = std::exchange(cameraFollow->smoothness, transitionDampTime);
    BringCameraNear();
    // At once: whatever raised the view would carry it over the player's head.
    SceneCamera::SetCameraAnimState("", 0);
    Objects::SetActive(enableOn3d, true);
    for (const Ref<Object>& each : deparentOn3d) {
        if (each) each->SetParent(nullptr);
    }
    if (presetGrass) {
        for (const Ref<Object>& each : presetGrass->Children()) {
            if (const Ref<FaceCamera3D> face = each->Get<FaceCamera3D>()) face->scriptEnabled = true;
            each->Add<DeleteWhenOffCamera>();
        }
    }
    AudioManager::PlayRiff(transitionTo3dRiser, 1);
    if (grassPool && grassPool->object->IsActiveInScene()) grassPool->Set3d(true);
    if (IsDarkMode()) DarkenSprites();
    SetAnimState("FinalTransform2");
    if (!inventoryUi) inventoryUi = Object::FindAny<InventoryUI>();
    if (inventoryUi) inventoryUi->SetShouldShowDialog(false);
}

void IdSealedWorldScene::BringCameraNear() {
    const Ref<Camera> camera = SceneCamera::mainCamera;
    if (!camera || !cameraFollow || !GetPlayer()) return;
    // Who is looked at from above, but not from behind, would stand on his head.
    constexpr float Behind = 1.5f;
    // Camera size counts as half of what is seen, so the height is the size divided by the tangent
    // of half the angle. With a size of 5 and 106.5 degrees that is 5 / 1.339, or about 3.73
    // units. A wider fovStart brings the camera nearer.
    const float height = camera->size / std::tan(fovStart / 2 / DegreesPerRadian);
    cameraFollow->SetPosition(Vector3(Vector2(GetPlayer()->Position()) - Vector2(0, Behind)) + GameController::UP_VECTOR_3D * height);
}

void IdSealedWorldScene::ShowSky() {
    const Ref<Material> sky = IsDarkMode() ? skyboxDark : skybox;
    if (!sky) return;
    if (SceneCamera::mainCamera) SceneCamera::mainCamera->sky = sky;
    // The death scene and the lightning each hold a sky of their own, so the dark one has to be
    // given to them too. In normal mode they keep what they were set up with.
    if (!IsDarkMode()) return;
    if (deathScene) deathScene->normalWorldSkybox = sky;
    if (lightning) lightning->skybox = sky;
}

void IdSealedWorldScene::DarkenSprites() {
    for (const Ref<SwapSprites>& each : transformSpriteSwaps) {
        if (each) each->SetPallete("_dark");
    }
}

Routine IdSealedWorldScene::BossIntroEnumerator() {
    // Only now: whoever quits before hasn't been told. And who plays on another day isn't the new one any more.
    GameSystem::SetSessionBool(sayOnceKey, true);
    Story::hasSeenId = true;
    // He flies past whoever stands behind him, and isn't to be spoken to on his way.
    GetNPC()->canInteract = false;
    co_await Seconds(0.35f);
    const Vector3 outOfSight(0, -0.45f, 9999);
    // The wait below lasts as long as the damp time at the start, 3 seconds by default, while
    // Frame counts transitionDampTime itself down.
    const float seconds = transitionDampTime;
    // Id grows in the north. Who has come up from elsewhere would turn his back to it.
    if (ScenePlayer::playerControl) ScenePlayer::playerControl->FaceDirection(Direction::Up);
    SwitchTo3d();
    // The shadow stays 9999 units off on the third axis until AnimateAbyssalBossEnumerator brings
    // it back.
    if (abyssalShadowTransform) abyssalShadowTransform->SetLocalPosition(outOfSight);
    cameraTransitionActive = true;
    co_await Seconds(seconds);

    // Frame has to stop first, or it would go on moving what is set here. Id and the field of view
    // then get their end values outright, however far Smooth has brought them.
    cameraTransitionActive = false;
    if (cameraFocus) cameraFocus->SetLocalPosition({});
    if (normalIdEndPoint) SetPosition(normalIdEndPoint->Position());
    if (SceneCamera::mainCamera) SceneCamera::mainCamera->fieldOfView = fovEnd;
    if (cameraFollow) cameraFollow->smoothness = cameraFollowSpeed;
    if (cameraShake) cameraShake->is3d = true;
    co_await Seconds(2);
    // The main camera keeps this mask through the second talk; cullingMask replaces it once the
    // boss is awake.
    if (SceneCamera::mainCamera) SceneCamera::mainCamera->layers = noUiCullingMask;
    if (perspectiveCamera) perspectiveCamera->SetActive(true);
    DialogManager::ResetPerspectiveDialogCamera();
    co_await EndOfFrame();
    GetNPC()->SayDialogUi("sealedWorld2");
}

void IdSealedWorldScene::Frame() {
    if (!cameraTransitionActive) return;
    constexpr float TopSpeed = 100;
    const float step = Clock::FrameTime();
    if (cameraFocus) {
        // Smooth keeps its speed in the velocity it is given, from one frame to the next. That is
        // why the focus, Id and the field of view each have their own.
        cameraFocus->SetPosition(Smooth(cameraFocus->Position(), cameraFocusEndPosition, refCameraVelocity, transitionDampTime, TopSpeed, step));
    }
    if (normalIdEndPoint) SetPosition(Smooth(Position(), normalIdEndPoint->Position(), refIdVelocity, transitionDampTime, TopSpeed, step));
    if (const Ref<Camera> camera = SceneCamera::mainCamera) {
        camera->fieldOfView = Smooth(camera->fieldOfView, fovEnd, refFovVelocity, transitionDampTime, TopSpeed, step);
    }
    SceneCamera::VibrateScreen(1);
    // From 3 and at 1.1 a second, this reaches 0 after about 2.7 seconds, shortly before the wait
    // in BossIntroEnumerator is over. It stops at 0, as a damp time can't be negative.
    transitionDampTime = std::max(transitionDampTime - 1.1f * step, 0.0f);
    // The follower gets no tighter than it was before: with 0.3 put aside, its smoothness falls
    // along with the damp time down to 0.3 and stays there.
    if (cameraFollow) cameraFollow->smoothness = std::max(cameraFollowSpeed, transitionDampTime);
}

// The boss

Routine IdSealedWorldScene::AnimateAbyssalBossEnumerator() {
    co_await Seconds(0.5f);
    SetAnimState("FinalTransform3");
    // Without a dark track the normal one plays in dark mode as well.
    const Ref<MusicChunk> music = IsDarkMode() && idBossMusicDarkMode ? idBossMusicDarkMode : idBossMusic;
    if (music) music->Play();
    // The death scene plays it again when the player gets up.
    if (music && deathScene) deathScene->bossMusic = music;
    co_await Seconds(2.5f);

    if (abyssalBoss) abyssalBoss->object->SetActive(true);
    if (abyssalBoss && IsDarkMode()) {
        abyssalBoss->EnterDarkMode();
        // The scene's own animation takes the boss's factor, so that it keeps to the pace of the
        // dark intro.
        if (const Ref<Animator> animator = object->GetBelow<Animator>()) animator->speed = abyssalBoss->darkModeIntroSpeedFactor;
    }
    if (SceneCamera::mainCamera) SceneCamera::mainCamera->layers = cullingMask;
    co_await EndOfFrame();
    co_await EndOfFrame();
    if (abyssalShadowTransform) abyssalShadowTransform->SetLocalPosition({0, -0.45f});
    co_await Seconds(7);
    // Undoes the lock from StartScene, and has to come before the object that holds this scene is
    // destroyed.
    ScenePlayer::EnablePlayerControl(true, this);
    object->Destroy();
}

REGISTER_COMPONENT(IdSealedWorldScene,
                   FIELDS(finalBossContainer, normalWorldContainer, enableOn3d, deparentOn3d, presetGrass, grassPool, inventoryUi, transitionTo3dRiser,
                          perspectiveController, faceCamera3d, cameraFollow, cameraShake, transitionDampTime, fovStart, fovEnd, noUiCullingMask, cullingMask,
                          perspectiveCamera, cameraFocus, normalIdEndPoint, abyssalBoss, abyssalShadowTransform, deathScene, lightning, idBossMusic,
                          idBossMusicDarkMode, skybox, skyboxDark, transformSpriteSwaps))
