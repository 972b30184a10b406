/*
 * Shifts the object sideways on creation by an amount taken from the view's width, and in the
 * first frame shifts a player who arrived at a listed spawn point by the same amount. Both go
 * through Offset, so the two keep their distance from each other.
 */
#include "game/core/camera/MoveIfLandscape.h"

#include "engine/data/Register.h"
#include "game/core/player/Player.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/SceneEvents.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/tools/GameTools.h"
#include "game/save/SaveManager.h"
#include "game/world/ways/SpawnPoint.h"

void MoveIfLandscape::Created() {
    originalPos = Position();
    Adjust();
    if (dynamic) SceneEvents::AddScreenReorientListener({this, &MoveIfLandscape::Adjust});
}

float MoveIfLandscape::Offset() const {
    if (!moveIfPortraitAlso && !GameTools::IsLandscape()) return 0;
    // A width of 20 with a multiplier of 0.5 and an offset of 2 gives 12. Negative values move the
    // object left, and `maxDistance` must not be negative.
    return std::clamp(SceneCamera::GetRealWorldScreenWidth() * screenWidthMultiplier + screenWidthOffset, -maxDistance, maxDistance);
}

// Starts from the original place, so repeated calls do not add up.
void MoveIfLandscape::Adjust() { SetPosition(originalPos + Vector3(Offset(), 0)); }

// By now the player has been placed. Later changes of the screen leave him where he is.
void MoveIfLandscape::FirstFrame() {
    const float offset = Offset();
    if (offset == 0 || !ScenePlayer::player || spawnPoints.empty()) return;
    const Ref<SpawnPoint> arrival = SaveManager::GetSpawnPoint();
    if (!arrival || std::find(spawnPoints.begin(), spawnPoints.end(), arrival) == spawnPoints.end()) return;
    ScenePlayer::player->SetPosition(ScenePlayer::player->Position() + Vector3(offset, 0));
    // Has to follow the player's move, or the camera would jump to his old place.
    SceneCamera::InstantJumpCameraToPlayer();
}

REGISTER_COMPONENT(MoveIfLandscape, FIELDS(screenWidthMultiplier, screenWidthOffset, maxDistance, spawnPoints, dynamic, moveIfPortraitAlso))
