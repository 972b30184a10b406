/*
 * Places the player and the camera at this object when the scene is entered, and stores the place
 * in the save. Both move methods run Init first, so a subclass can call them in either order.
 * BasicSpawnPoint goes through the full sequence of move, jump and fade, while SpawnPlayer of the
 * base class moves nobody.
 */
#include "game/world/ways/SpawnPoint.h"

#include "engine/core/Scenes.h"
#include "engine/data/Register.h"
#include "game/core/camera/FollowPlayer.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/GameSystem.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/ScreenEffects.h"
#include "game/save/SaveManager.h"

void SpawnPoint::AuthoringDefaults() {
    Base::AuthoringDefaults();
    leniency = 0;
}

// Works once per spawn point: a player who doesn't exist yet at the first call isn't looked up
// again here.
void SpawnPoint::Init() {
    if (!initOnce) return;
    initOnce = false;
    if (ScenePlayer::player) playerObject = ScenePlayer::player->object;
    cameraObject = SceneCamera::mainCameraTransform;
    GameController::ConfirmPlayerSpawned();
}

// The scene is stored along with the point, whose name alone wouldn't tell where to look for it.
void SpawnPoint::SetAsSpawnPoint() {
    SaveManager::SetSpawnPoint(this);
    SaveManager::SetCurrentScene(Scenes::ActiveName());
    if (ScenePlayer::player) ScenePlayer::player->SaveHealth();
    GameSystem::TryIncrementTimePeriod();
}

void SpawnPoint::MovePlayerToSpawn() {
    Init();
    MoveObjectToSelfKeepingZPos(playerObject);
    // Otherwise companions would follow it to where he was before.
    if (ScenePlayer::playerControl) ScenePlayer::playerControl->ClearPlayerTrail();
}

void SpawnPoint::MoveCameraToSpawn() {
    Init();
    MoveObjectToSelfKeepingZPos(cameraObject);
}

void SpawnPoint::MovePlayerAndCameraToSpawn() {
    MovePlayerToSpawn();
    MoveCameraToSpawn();
}

void SpawnPoint::JumpFollowPlayersInstantly() {
    if (SceneCamera::mainCameraFollowPlayer) SceneCamera::mainCameraFollowPlayer->JumpInstantly();
    for (const Ref<FollowPlayer>& follower : followPlayersToJump) {
        if (follower) follower->JumpInstantly();
    }
}

void SpawnPoint::FadeInFromSpawn() { ScreenEffects::FadeInScreen(SPAWN_FADE_TIME); }

void SpawnPoint::MoveObjectToPositionKeepingZPos(Ref<Object> anObject, Vector2 aPosition) {
    // Position and parameter are two-dimensional, so the spawn point's own z never reaches the
    // object.
    if (anObject) anObject->SetPosition(aPosition);
}

void BasicSpawnPoint::SpawnPlayer() {
    MovePlayerAndCameraToSpawn();
    JumpFollowPlayersInstantly();
    FadeInFromSpawn();
}

REGISTER_COMPONENT(SpawnPoint, FIELDS(followPlayersToJump), OPERATIONS(SetAsSpawnPoint))
REGISTER_COMPONENT(BasicSpawnPoint)
REGISTER_COMPONENT(SimpleSpawnPoint)
