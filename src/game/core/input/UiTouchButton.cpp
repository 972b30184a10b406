/*
 * Registers itself with the GameController and clicks its button for each reported touch that lies
 * within its rectangle, reckoned in screen pixels.
 */
#include "game/core/input/UiTouchButton.h"

#include <cmath>

#include "engine/canvas/Button.h"
#include "engine/canvas/CanvasRect.h"
#include "engine/data/Register.h"
#include "game/core/input/OnscreenInput.h"
#include "game/core/scene/GameController.h"
#include "game/interface/hud/HudController.h"

void UiTouchButton::FirstFrame() {
    if (!button) button = object->GetBelow<Button>();
    GameController::RegisterTouchButton({this, &UiTouchButton::ProcessTouch});
}

void UiTouchButton::ProcessTouch(const OnscreenInput& aTouch) {
    const Vector2 size = Get<CanvasRect>()->Size() * GameController::GetCanvasScale() * HudController::currentHudScale;
    const Vector2 fromMiddle = aTouch.GetPosition() - Position();
    // Position has to be the middle of the rectangle: at 200 by 100 pixels a touch must be less
    // than 100 off sideways and less than 50 upright.
    if (std::abs(fromMiddle.x) < size.x / 2 && std::abs(fromMiddle.y) < size.y / 2) button->Click();
}

REGISTER_COMPONENT(UiTouchButton, FIELDS(button))
REGISTER_COMPONENT(Touchable)
