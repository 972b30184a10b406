/*
 * Opens one of two warps, depending on the side from which the player approaches. FirstFrame
 * measures the door and listens for arrivals at both warps. Frame picks a side when he comes near
 * and shuts both when he goes away. An arrival sets the side itself, and sidesLocked keeps Frame
 * from choosing anew until he has left.
 */
#include "game/world/ways/WarpDoor.h"

#include <cmath>

#include "engine/data/Register.h"
#include "engine/physics/BoxCollider.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/save/SaveManager.h"
#include "game/world/ways/Warp.h"

void WarpDoor::FirstFrame() {
    Base::FirstFrame();
    doorArea = Get<BoxCollider>();
    // The bounds are read just once, so the door must not move afterwards.
    const Box door = doorArea->Bounds();
    upperDoorPoint = door.Highest().y;
    lowerDoorPoint = door.Lowest().y;
    centerXPoint = door.center.x;
    if (ScenePlayer::player) player = ScenePlayer::player->object;

    leftWarp->RegisterOnWarp({this, &WarpDoor::OnLeftWarp});
    rightWarp->RegisterOnWarp({this, &WarpDoor::OnRightWarp});
    const Ref<Warp> arrival = SaveManager::GetSpawnPoint().As<Warp>();
    Open(arrival == leftWarp, arrival == rightWarp);
    // A player who begins near the door in another way still gets a side.
    sidesLocked = arrival == leftWarp || arrival == rightWarp;
}

void WarpDoor::Frame() {
    Base::Frame();
    if (!player) return;
    if (!IsPlayerNear()) {
        sidesLocked = false;
        Open(false, false);
    } else if (!std::exchange(sidesLocked, true)) {
        // He gets the warp opposite to where he stands: with centerXPoint at 10, a player at 12
        // opens the left one, and so does one at exactly 10.
        const bool isRight = player->Position().x >= centerXPoint;
        Open(isRight, !isRight);
    }
}

bool WarpDoor::IsPlayerNear() const {
    const Vector3 place = player->Position();
    return place.y <= upperDoorPoint && place.y >= lowerDoorPoint && std::abs(place.x - centerXPoint) <= xMaxDistance;
}

void WarpDoor::Arrive(const Ref<Object>& thing, bool isLeft) {
    if (!thing->Get<Player>()) return;
    sidesLocked = true;
    Open(isLeft, !isLeft);
}

void WarpDoor::Open(bool left, bool right) {
    SetLeftEnabled(left);
    SetRightEnabled(right);
}

void WarpDoor::SetSide(const Ref<Warp>& warp, const Ref<Object>& container, bool enable) {
    warp->SetWarpEnabled(enable);
    if (container) container->SetActive(enable);
}

REGISTER_COMPONENT(WarpDoor, FIELDS(leftWarp, rightWarp, leftContainer, rightContainer, xMaxDistance))
