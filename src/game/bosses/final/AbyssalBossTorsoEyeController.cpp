/*
 * Notes where each child eye stands at the start, puts it at the center at once, and from then on
 * eases it every frame towards its outer or inner place, as eyesOut tells.
 */
#include "game/bosses/final/AbyssalBossTorsoEyeController.h"

#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/maths/Maths.h"
#include "game/core/tools/RandomTools.h"

void AbyssalBossTorsoEyeController::FirstFrame() {
    if (!torsoCenterPoint) torsoCenterPoint = object;
    const Vector3 center = torsoCenterPoint->LocalPosition();
    for (const Ref<Object>& each : object->Children()) {
        const Vector3 out = each->LocalPosition();
        // The inner place takes only x from the center: with the center at x 2, an eye at (5, 1,
        // 4) gets (2, 1, 4). The random smoothing times keep the eyes from moving in step.
        eyes.push_back({each, out, {center.x, out.y, out.z}, {}, RandomTools::RandomFloat(0.1f, 0.3f)});
        each->SetLocalPosition(center);
    }
}

void AbyssalBossTorsoEyeController::Frame() {
    for (Eye& each : eyes) {
        const Vector3& goal = eyesOut ? each.outPosition : each.inPosition;
        each.transform->SetLocalPosition(Smooth(each.transform->LocalPosition(), goal, each.currentVelocity, each.smooth, maxSpeed, Clock::FrameTime()));
    }
}

REGISTER_COMPONENT(AbyssalBossTorsoEyeController, FIELDS(torsoCenterPoint, eyesOut, maxSpeed))
