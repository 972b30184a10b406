/*
 * Applies a ColorCurve with its strength, speed and priority when the player enters, and can
 * release that priority again at once.
 */
#include "game/core/camera/ChangeColorCurvesArea.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/camera/ColorCurve.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScreenEffects.h"

void ChangeColorCurvesArea::TriggerEnter(Ref<Collider> other) {
    if (!other->Get<Player>()) return;
    ScreenEffects::ChangeColor(colorCurve, colorCurvesFactor, colorCurvesLerpSpeed, priority);
    // Comes after the change, which is thus still made with this area's own priority.
    if (clearPriorityAfter) ScreenEffects::ClearColorCurvePriority();
}

REGISTER_COMPONENT(ChangeColorCurvesArea, FIELDS(colorCurve, colorCurvesFactor, colorCurvesLerpSpeed, priority, clearPriorityAfter))
