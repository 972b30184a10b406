/*
 * Leads the player out of one scene and places him on arrival in another. On the way out
 * WarpPlayer() claims the right to leave, settles and saves the destination and starts the
 * effects; AsyncLoadScene() then waits and loads. On arrival SpawnPlayer() sets up player, camera
 * and colours. The direction of walking is kept in a static value, because the warp that wrote it
 * isn't the one that reads it.
 */
#include "game/world/ways/InterSceneWarp.h"

#include "engine/core/Scenes.h"
#include "engine/core/StartValues.h"
#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/camera/ColorCurve.h"
#include "game/core/camera/FollowPlayer.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/GameSystem.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/ScreenEffects.h"
#include "game/core/sound/AudioManager.h"
#include "game/save/SaveManager.h"

/// Which way the player walked out of the last scene.
static RunValue<Vector2> wayOfWalking;

static bool IsGiven(const Color& color) { return color.r != 0 || color.g != 0 || color.b != 0 || color.a != 0; }

void InterSceneWarp::TriggerEnter(Ref<Collider> other) {
    // Base::TriggerEnter() would lead to another warp of this scene.
    if (CanWarp() && other->Get<Player>()) WarpPlayer();
}

void InterSceneWarp::WarpPlayer() {
    // A blow may carry him in while he walks nowhere.
    const Vector2 carried = ScenePlayer::playerControl ? ScenePlayer::playerControl->GetPlayerVelocity() : Vector2();
    // Nothing has been saved or changed up to here, so a refusal leaves the save and the picture
    // as they were.
    if (!GameController::Leave(GameController::WayOut::Warp)) return;
    GetCurrentWarp();
    const Vector2 stick = GameController::GetJoystickVector();
    // The stick counts before the velocity: with the stick at rest and a velocity of (3, 0) the
    // way is (1, 0).
    wayOfWalking = (stick == Vector2() ? carried : stick).Normalized();
    // Scene and spawn point are saved, so that who quits on the way goes on behind it.
    SaveManager::SetCurrentScene(currentSceneName);
    SaveManager::SetSpawnPointByName(currentSpawnPointName);
    SaveManager::SetWarpFromName(object->GetName());
    if (ScenePlayer::player) ScenePlayer::player->SaveHealth();
    AdjustCameraTarget();
    // The target has just been placed by AdjustCameraTarget(); the camera would otherwise set off
    // for its old position.
    if (newCameraTarget && SceneCamera::mainCameraFollowPlayer) SceneCamera::mainCameraFollowPlayer->target = newCameraTarget;
    GameSystem::SetFadeInOnSceneLoad(fadeScreenOnSceneLoad);
    ScreenEffects::ChangeColor(prewarpColorCurve, prewarpCurveFactor, 0.3f);
    AudioManager::FadeOutMusic(MUSIC_FADE_SPEED);
    GameController::ShowLoadingIndicator();
    if (ScenePlayer::playerControl) ScenePlayer::playerControl->SaveSpeedBoost();
    AsyncLoadScene(GameController::gameController, this);
}

void InterSceneWarp::GetCurrentWarp() {
    currentSceneName = sceneName;
    currentSpawnPointName = spawnPointName;
    for (const AlternativeWarps& other : alternativeWarps) {
        // A key that was never saved reads as -1, so it doesn't fit an entry that asks for 0.
        if (SaveManager::GetInt(other.persistentKey, -1) != other.persistentValue) continue;
        currentSceneName = other.sceneName;
        // Both names are set at each fit. An entry without a spawn point goes back to the warp's
        // own, not to that of an earlier fit.
        currentSpawnPointName = other.spawnPointName.empty() ? spawnPointName : other.spawnPointName;
    }
}

Routine InterSceneWarp::AsyncLoadScene(Ref<GameController>, Ref<InterSceneWarp> warp) {
    // All that is needed of the warp is read before the first wait ends, and nothing after that
    // touches it. Keep it so when adding steps.
    const std::string scene = warp->currentSceneName, gate = warp->object->GetName();
    const float secondsToLoad = warp->minimumSecondsToLoad, backgroundSpeed = warp->prewarpBackgroundSpeed;
    if (const Color background = warp->prewarpBackgroundColor; IsGiven(background)) {
        co_await Seconds(warp->prewarpBackgroundWaitTime);
        ScreenEffects::ChangeBackgroundColor(background, backgroundSpeed);
    }
    // Comes on top of the wait for the background: with the default values and a background
    // colour, loading begins after 0.75 + 1 = 1.75 seconds.
    co_await Seconds(secondsToLoad);
    // The way out may have become another one during the waits, and then this scene must not be
    // loaded.
    if (GameController::wayOut != GameController::WayOut::Warp) co_return;
    const Ref<SceneLoad> load = Scenes::LoadInBackground(scene);
    co_await Until([load] { return !load; });
    // A death or a quit has dropped it.
    if (GameController::wayOut != GameController::WayOut::Warp) co_return;
    // The other scene doesn't exist or can't be read: the player turns back, and this one gets its picture and music again.
    GameController::wayOut = GameController::WayOut::None;
    // Takes back the destination that WarpPlayer() saved. The spawn point is now this warp's own
    // name, so he comes out where he went in.
    SaveManager::SetCurrentScene(Scenes::ActiveName());
    SaveManager::SetSpawnPointByName(gate);
    GameSystem::SetFadeInOnSceneLoad(true);
    GameController::LoadScene(Scenes::ActiveName());
}

void InterSceneWarp::SpawnPlayer() {
    Init();
    AdjustCameraTarget();
    const Ref<Collider> area = Get<Collider>();
    // Both vectors have length 1, so 0.8 allows about 37 degrees to either side. Walking (1, 0)
    // with the area's middle at (2, 1) from here gives 0.89 and counts; with the middle at (1, 1)
    // it gives 0.71 and doesn't. Without a direction the product is 0.
    isBeforeHim = area && Dot(Vector2(area->Bounds().center - Position()).Normalized(), wayOfWalking) > 0.8f;
    if (playerObject) WarpHere(playerObject, this);
    // Without a camera target the camera goes to the warp itself.
    MoveObjectToPositionKeepingZPos(cameraObject, (newCameraTarget ? newCameraTarget : object)->Position());
    if (setPlayerSpawnDirection && ScenePlayer::playerControl) ScenePlayer::playerControl->FaceDirection(spawnFaceDirection);
    if (warpHereInstantCurve) ScreenEffects::ChangeColorImmediate(warpHereInstantCurve, warpHereInstantFactor);
    if (IsGiven(warpHereInstantBackgroundColor)) ScreenEffects::ChangeBackgroundColorImmediate(warpHereInstantBackgroundColor);
    FadeInFromSpawn();
}

using AlternativeWarps = InterSceneWarp::AlternativeWarps;
REGISTER_RECORD(AlternativeWarps, FIELDS(persistentKey, persistentValue, sceneName, spawnPointName))
REGISTER_COMPONENT(InterSceneWarp,
                   FIELDS(sceneName, spawnPointName, minimumSecondsToLoad, fadeScreenOnSceneLoad, prewarpColorCurve, prewarpCurveFactor, prewarpBackgroundColor,
                          prewarpBackgroundSpeed, prewarpBackgroundWaitTime, warpHereInstantCurve, warpHereInstantFactor, warpHereInstantBackgroundColor,
                          MUSIC_FADE_SPEED, adjustmentOffsetx, alternativeWarps),
                   OPERATIONS(WarpPlayer))
