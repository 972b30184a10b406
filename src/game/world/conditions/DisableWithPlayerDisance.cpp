/*
 * Measures how far objects lie from the camera, not from the player, and switches them off beyond
 * disableRange. Frame starts a new look only after the camera has moved more than
 * playerDistanceDelta. The look goes down the tree and notes in farAway what it switches off, and
 * only what is noted there is switched on again by it.
 */
#include "game/world/conditions/DisableWithPlayerDisance.h"

#include "engine/data/Register.h"
#include "engine/graphics/Camera.h"
#include "engine/maths/Maths.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/SceneEvents.h"

void DisableWithPlayerDisance::FirstFrame() {
    Base::FirstFrame();
    if (useScreenSize) SceneEvents::AddScreenReorientListener({this, &DisableWithPlayerDisance::UpdateRadius});
    UpdateRadius();
}

void DisableWithPlayerDisance::UpdateRadius() {
    // Half the diagonal reaches from the middle of the screen to a corner: a diagonal of 20 and an
    // offset of 2 give a range of 12.
    if (useScreenSize) disableRange = SceneCamera::GetRealWorldScreenDiag() / 2 + screenSizeOffset;
}

void DisableWithPlayerDisance::Frame() {
    // Somebody else has switched the whole container off. It looks again once it is back, wherever the camera has gone meanwhile.
    if (!childrenEnabled) return;
    // How far before the scene the camera stands doesn't matter.
    const Vector2 place = SceneCamera::mainCameraTransform->Position();
    if (Distance(place, playerLastPos) <= playerDistanceDelta) return;
    // Stored before the look, because Reasses measures from it.
    playerLastPos = place;
    ReassesChildren();
}

void DisableWithPlayerDisance::ReassesChildren() {
    if (childrenEnabled) Reasses(*object);
}

bool DisableWithPlayerDisance::Reasses(const Object& parent) {
    bool isAnyNear = false;
    for (const Ref<Object>& child : parent.Children()) {
        if (!child) continue;
        const bool isNear = Distance(Vector2(child->Position()), playerLastPos) <= disableRange;
        // A near object brings back everything below it, however far away that lies.
        if (isNear) Show(*child);
        // Only a far child is searched further down. If something below it is near, it has to stay
        // on, or that would vanish with it.
        if (isNear || Reasses(*child)) {
            isAnyNear = true;
            if (farAway.erase(child)) Enable(child, true);
        } else if (IsEnabled(child)) {
            farAway.insert(child);
            Enable(child, false);
        }
    }
    return isAnyNear;
}

void DisableWithPlayerDisance::Show(const Object& parent) {
    if (farAway.empty()) return;
    for (const Ref<Object>& child : parent.Children()) {
        if (farAway.erase(child)) Enable(child, true);
        if (child) Show(*child);
    }
}

REGISTER_COMPONENT(DisableWithPlayerDisance, FIELDS(useScreenSize, disableRange, screenSizeOffset, playerDistanceDelta), OPERATIONS(ReassesChildren))
