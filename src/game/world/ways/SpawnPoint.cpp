#include "game/world/ways/SpawnPoint.h"

#include "engine/core/Scenes.h"
#include "engine/data/Register.h"
#include "game/core/camera/FollowPlayer.h"
#include "game/core/player/Player.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/GameSystem.h"
#include "game/save/SaveManager.h"

void SpawnPoint::AuthoringDefaults() {
    Base::AuthoringDefaults();
    leniency = 0;
}

void SpawnPoint::Init() {
    if (!initOnce) return;
    initOnce = false;
    if (GameController::player) playerObject = GameController::player->object;
    cameraObject = GameController::mainCameraTransform;
    GameController::ConfirmPlayerSpawned();
}

void SpawnPoint::SetAsSpawnPoint() {
    SaveManager::SetSpawnPoint(this);
    SaveManager::SetCurrentScene(Scenes::ActiveName());
    if (GameController::player) GameController::player->SaveHealth();
    GameSystem::TryIncrementTimePeriod();
}

void SpawnPoint::MovePlayerToSpawn() {
    Init();
    MoveObjectToSelfKeepingZPos(playerObject);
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
    if (GameController::mainCameraFollowPlayer) GameController::mainCameraFollowPlayer->JumpInstantly();
    for (const Ref<FollowPlayer>& follower : followPlayersToJump) {
        if (follower) follower->JumpInstantly();
    }
}

void SpawnPoint::FadeInFromSpawn() { GameController::FadeInScreen(SPAWN_FADE_TIME); }

void SpawnPoint::MoveObjectToPositionKeepingZPos(Ref<Object> anObject, Vector2 aPosition) {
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
