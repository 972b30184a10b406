#include "game/core/camera/MoveIfLandscape.h"

#include "engine/data/Register.h"
#include "game/core/player/Player.h"
#include "game/core/scene/GameController.h"
#include "game/save/GameTools.h"
#include "game/save/SaveManager.h"
#include "game/world/ways/SpawnPoint.h"

void MoveIfLandscape::Created() {
    originalPos = Position();
    Adjust();
    if (dynamic) GameController::AddScreenReorientListener({this, &MoveIfLandscape::Adjust});
}

float MoveIfLandscape::Offset() const {
    if (!moveIfPortraitAlso && !GameTools::IsLandscape()) return 0;
    return std::clamp(GameController::GetRealWorldScreenWidth() * screenWidthMultiplier + screenWidthOffset, -maxDistance, maxDistance);
}

void MoveIfLandscape::Adjust() { SetPosition(originalPos + Vector3(Offset(), 0)); }

// By now the player has been placed. Later changes of the screen leave him where he is.
void MoveIfLandscape::FirstFrame() {
    const float offset = Offset();
    if (offset == 0 || !GameController::player || spawnPoints.empty()) return;
    const Ref<SpawnPoint> arrival = SaveManager::GetSpawnPoint();
    if (!arrival || std::find(spawnPoints.begin(), spawnPoints.end(), arrival) == spawnPoints.end()) return;
    GameController::player->SetPosition(GameController::player->Position() + Vector3(offset, 0));
    GameController::InstantJumpCameraToPlayer();
}

REGISTER_COMPONENT(MoveIfLandscape, FIELDS(screenWidthMultiplier, screenWidthOffset, maxDistance, spawnPoints, dynamic, moveIfPortraitAlso))
