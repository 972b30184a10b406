/*
 * Keeps the selected entry in view while a direction is held. Each frame with such input either
 * selects firstItem, if nothing is selected, or centres the list on a new selection.
 */
#include "game/interface/settings/ScrollRectControllerNavigate.h"

#include "engine/canvas/CanvasRect.h"
#include "engine/canvas/Control.h"
#include "engine/canvas/ScrollView.h"
#include "engine/canvas/Selection.h"
#include "engine/data/Register.h"
#include "game/core/scene/GameController.h"
#include "game/interface/settings/SettingsUiController.h"

void ScrollRectControllerNavigate::FirstFrame() {
    scrollRect = object->GetBelow<ScrollView>();
    scrollMask = SettingsUiController::GetScrollMask(scrollRect);
}

void ScrollRectControllerNavigate::Frame() {
    if (GameController::GetJoystickVector() == Vector2()) return;
    const Ref<Object> current = Selection::Current();
    if (!current) {
        if (firstItem) Selection::Select(firstItem->object);
    } else if (current != lastSelectedObject) {
        // Only once for each new selection, so that holding a direction doesn't pull the list back
        // with every frame.
        SettingsUiController::CenterOnItem(current->Get<CanvasRect>(), scrollRect, scrollMask);
        lastSelectedObject = current;
    }
}

REGISTER_COMPONENT(ScrollRectControllerNavigate, FIELDS(firstItem))
