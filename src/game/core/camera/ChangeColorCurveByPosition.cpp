/*
 * Asks ScreenEffects for the ColorCurve of the point ahead, with the part walked as its strength,
 * so that it grows as the player comes nearer.
 */
#include "game/core/camera/ChangeColorCurveByPosition.h"

#include "engine/data/Register.h"
#include "game/core/camera/ColorCurve.h"
#include "game/core/scene/ScreenEffects.h"

void ChangeColorCurveByPosition::FirstFrame() {
    Base::FirstFrame();
    currentColorCurve = startColorCurve;
}

void ChangeColorCurveByPosition::Show(float part) { ScreenEffects::ChangeColor(currentColorCurve, part, lerpTime); }

REGISTER_COMPONENT(ChangeColorCurveByPosition, FIELDS(startColorCurve, endColorCurve, lerpTime))
