/*
 * Passes a colour curve and a part to GameController, together with the area's lerpTime.
 */
#include "game/world/ChangeColorCurveByPosition.h"

#include "engine/data/Register.h"
#include "game/core/ColorCurve.h"
#include "game/core/GameController.h"

void ChangeColorCurveByPosition::FirstFrame() {
    Base::FirstFrame();
    // Gives Show a curve to work with from the first frame.
    currentColorCurve = startColorCurve;
}

void ChangeColorCurveByPosition::Show(float part) { GameController::ChangeColor(currentColorCurve, part, lerpTime); }

REGISTER_COMPONENT(ChangeColorCurveByPosition, FIELDS(startColorCurve, endColorCurve, lerpTime))
