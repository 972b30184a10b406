/*
 * Turns a direction into one step through a menu. The name screen takes the step whole if there is
 * one; otherwise a selected slider moves, or the selection goes to the neighbour set on the
 * selected control. The settings hear of it last, if they are open.
 */
#include "game/core/input/TouchRemoteNavigator.h"

#include <cmath>

#include "engine/canvas/ScrollBar.h"
#include "engine/canvas/Selection.h"
#include "engine/canvas/Slider.h"
#include "engine/core/Log.h"
#include "engine/data/Register.h"
#include "engine/input/Input.h"
#include "game/core/scene/GameController.h"
#include "game/interface/screens/NameSelectScreen.h"
#include "game/interface/settings/SettingsUiController.h"

namespace {
// For an exact diagonal such as (1, 1) both this and IsUpright are false, so SetNeighbour finds
// nothing.
bool IsSideways(Vector2 direction) { return std::abs(direction.x) > std::abs(direction.y); }
bool IsUpright(Vector2 direction) { return std::abs(direction.y) > std::abs(direction.x); }

/// False at the right end, where the way leads on to the next control.
bool MoveSlider(Slider& slider, Vector2 direction) {
    // A slider from 0 to 1 moves by 0.1 and lets go only when pushed right at 1. To the left the
    // answer is always true, so the selection stays on the slider even at its minimum.
    if (direction.x > 0 && slider.Value() >= slider.max) return false;
    const float step = (slider.max - slider.min) / 10;
    slider.SetValue(slider.Value() + (direction.x > 0 ? step : -step));
    return true;
}

Ref<Control> SetNeighbour(const Control& control, Vector2 direction) {
    if (IsSideways(direction)) return direction.x > 0 ? control.right : control.left;
    if (IsUpright(direction)) return direction.y > 0 ? control.up : control.down;
    return nullptr;
}
}

void TouchRemoteNavigator::Frame() {
    // Negative y is down, so this one key walks down through the menu.
    if (Input::WasPressed("keyboard/p")) NavigateInDirection({0, -1});
}

void TouchRemoteNavigator::NavigateInDirection(Vector2 aDirection) {
    Log::Message("NavigateInDirection: " + std::to_string(aDirection.x) + ", " + std::to_string(aDirection.y));
    if (const Ref<NameSelectScreen> screen = GameController::GetNameSelectScreen()) {
        return screen->ProcessControllerSelection(aDirection.x, aDirection.y, false, false);
    }
    const Ref<Object> selected = Selection::Current();
    if (!selected) return;
    const Ref<Slider> slider = selected->Get<Slider>();
    if (slider && IsSideways(aDirection) && MoveSlider(*slider, aDirection)) return;
    const Ref<Control> control = selected->Get<Control>();
    if (!control) return;
    const Ref<Control> target = SetNeighbour(*control, aDirection);
    // A scroll bar may be set as a neighbour but is never selected.
    if (target && !target->Get<ScrollBar>()) Selection::Select(target->object);
    // Gets the object that was selected before the step, also when the selection didn't move.
    if (settingsUiController && settingsUiController->object->IsActiveInScene()) settingsUiController->HandleNextSelection(selected);
}

REGISTER_COMPONENT(TouchRemoteNavigator, FIELDS(settingsUiController))
