/*
 * Watches the player each frame and, once he is past an edge of the box, shifts him by the box's
 * full width or height to the opposite side. The camera moves by the same distance, and the
 * partners are told where he came from. Centre and half sizes are copies of the collider's bounds,
 * so after a change of the collider UpdateBounds() has to run before positions are tested.
 */
#include "game/world/ways/InfiniteArea.h"

#include <cmath>

#include "engine/data/Register.h"
#include "engine/physics/BoxCollider.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/player/Player.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/SceneEvents.h"
#include "game/core/scene/ScenePlayer.h"

void InfiniteArea::FirstFrame() {
    collider = Get<BoxCollider>();
    ResizeBounds();
    if (useScreenWidth) SceneEvents::AddScreenReorientListener({this, &InfiniteArea::OnScreenReorient});
}

void InfiniteArea::UpdateBounds() {
    const Box bounds = collider->Bounds();
    center = bounds.center;
    extentsX = bounds.extents.x;
    extentsY = bounds.extents.y;
    if (ScenePlayer::player) player = ScenePlayer::player->object;
    mainCamera = SceneCamera::mainCameraTransform;
}

void InfiniteArea::ResizeBounds() {
    if (useScreenWidth) {
        // Rounds to whole units: a screen 18.3 wide with units of 4 gives 5 of them, and with 2
        // added the box is 22 wide.
        const float units = std::nearbyint(SceneCamera::GetRealWorldScreenWidth() / screenWidthUnits);
        collider->size.x = screenWidthAdditional + units * screenWidthUnits;
    }
    UpdateBounds();
}

void InfiniteArea::Frame() {
    if (dynamic || extentsX <= 0 || extentsY <= 0) UpdateBounds();
    if (!PlayerInRange()) return;
    // One edge at a time: across a corner, the other one follows in the next frame.
    const Vector3 place = player->Position(), way = place - center;
    // Keeps the overshoot: with the centre at 0 and a half height of 10, a player at 10.5 comes in
    // at -9.5.
    if (std::abs(way.y) > extentsY) WarpTo({place.x, place.y - std::copysign(2 * extentsY, way.y)});
    else if (std::abs(way.x) > extentsX) WarpTo({place.x - std::copysign(2 * extentsX, way.x), place.y});
}

bool InfiniteArea::PlayerInRange() const {
    if (!player) return false;
    const Vector3 way = player->Position() - center;
    return std::abs(way.x) < extentsX + RANGE && std::abs(way.y) < extentsY + RANGE;
}

void InfiniteArea::WarpTo(const Vector3& position) {
    const Vector3 from = player->Position();
    player->SetPosition(position);
    if (mainCamera) mainCamera->SetPosition(Vector2(mainCamera->Position() + position - from));
    PartnerManager::JumpPartnersImmediately(from);
}

void InfiniteArea::OnScreenReorient() {
    // Has to be asked before the box changes. If a narrower box leaves him beyond RANGE, Frame()
    // would ignore him, so he is put in the middle at his own height.
    const bool wasInRange = PlayerInRange();
    ResizeBounds();
    if (wasInRange && !PlayerInRange()) WarpTo({center.x, player->Position().y});
}

REGISTER_COMPONENT(InfiniteArea, FIELDS(dynamic, useScreenWidth, screenWidthAdditional, screenWidthUnits))
