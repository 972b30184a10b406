/*
 * Cycles through a list of ColorCurves while the player is in the area. Entering starts a routine
 * and leaving stops it; sequenceActive lets Enabled start it again if the area was switched off in
 * between.
 */
#include "game/core/camera/ColorCurveSequenceOverTime.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/camera/ColorCurve.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScreenEffects.h"

void ColorCurveSequenceOverTime::StartColorSequence() {
    // A second collider of the player mustn't start a second routine.
    if (!std::exchange(sequenceActive, true)) colorSequenceCoroutine = RunColorSequence();
}

void ColorCurveSequenceOverTime::StopColorSequence() {
    sequenceActive = false;
    // The index stays as it is, so the interrupted ColorCurve is the first one shown next time.
    colorSequenceCoroutine.Stop();
}

// Who is inside while the area is switched off and on isn't announced again.
void ColorCurveSequenceOverTime::Enabled() {
    if (sequenceActive) colorSequenceCoroutine = RunColorSequence();
}

Routine ColorCurveSequenceOverTime::RunColorSequence() {
    while (sequenceActive) {
        const auto index = static_cast<size_t>(currentColorCurveIndex);
        // An empty slot leaves the picture as it is but still takes its full time.
        if (index < colorCurves.size() && colorCurves[index]) ScreenEffects::ChangeColor(colorCurves[index], 1, transitionTime);
        co_await Seconds(transitionTime);
        // With three entries the index runs 0, 1, 2, 0. An empty list keeps it at 0.
        if (++currentColorCurveIndex >= static_cast<int>(colorCurves.size())) currentColorCurveIndex = 0;
    }
}

void ColorCurveSequenceOverTime::TriggerEnter(Ref<Collider> other) {
    if (other->Get<Player>()) StartColorSequence();
}

void ColorCurveSequenceOverTime::TriggerLeave(Ref<Collider> other) {
    if (other->Get<Player>()) StopColorSequence();
}

REGISTER_COMPONENT(ColorCurveSequenceOverTime, FIELDS(transitionTime, colorCurves), OPERATIONS(StartColorSequence, StopColorSequence))
