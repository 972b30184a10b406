#include "game/bosses/final/AbyssalLimb.h"

#include "engine/data/Register.h"
#include "engine/graphics/Tube.h"
#include "game/core/scene/GameController.h"

void AbyssalLimb::FirstFrame() { tube = Get<Tube>(); }

void AbyssalLimb::LateFrame() {
    if (!tube || !hip || !foot) return;
    const Vector3 from = hip->Position(), to = foot->Position();
    const Vector3 knee = (from + to) / 2 + Vector3(Vector2(to - from).Normalized()) * kneeReach + GameController::UP_VECTOR_3D * kneeRise;
    tube->points = {from, knee, to};
    if (onKnee) onKnee->SetPosition(knee);
}

// After the feet have moved.
REGISTER_COMPONENT(AbyssalLimb, FIELDS(hip, foot, kneeRise, kneeReach, onKnee), ORDER(10))
