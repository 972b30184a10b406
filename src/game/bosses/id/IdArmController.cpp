/*
 * Makes chosen points of a sprite shape follow the hand, each at the offset it had when first
 * seen.
 */
#include "game/bosses/id/IdArmController.h"

#include "engine/data/Register.h"
#include "engine/graphics/SpriteShape.h"

// Returns a reference, so that SetPositionTo writes into the shape itself. An index outside its
// points throws.
Vector3& IdArmController::ArmPoint::Place() const { return pointSpline->points.at(static_cast<size_t>(index)).position; }

void IdArmController::ArmPoint::Initialize(Ref<SpriteShape> aSpline, Ref<Object> hand) {
    if (std::exchange(initialized, true)) return;
    pointSpline = aSpline;
    // A point at x 5 and a hand at 3 give 2; when the hand moves to 4, the point goes to 6.
    offset = Place() - hand->LocalPosition();
}

void IdArmController::ArmPoint::SetPositionTo(Ref<Object> hand) { Place() = hand->LocalPosition() + offset; }

Ref<SpriteShape> IdArmController::GetSpline() {
    if (!spline) spline = Get<SpriteShape>();
    return spline;
}

void IdArmController::Init() {
    if (std::exchange(init, true)) return;
    for (ArmPoint& each : armPoints) each.Initialize(GetSpline(), hand);
}

// When the hand has moved.
void IdArmController::LateFrame() {
    if (!hand || !GetSpline()) return;
    // Needs both hand and shape, hence after the test; later calls change nothing.
    Init();
    for (ArmPoint& each : armPoints) each.SetPositionTo(hand);
}

REGISTER_RECORD(IdArmController::ArmPoint, FIELDS(index, offset))
REGISTER_COMPONENT(IdArmController, FIELDS(hand))
