/*
 * Passes closing on to the rows, gathers their texts for a report and scrolls the selected control
 * towards the middle of the view. Empty entries in the list of rows are skipped. The object
 * selected last is remembered, so the view moves only when the selection does.
 */
#include "game/interface/SettingsUiController.h"

#include "engine/canvas/CanvasRect.h"
#include "engine/canvas/Control.h"
#include "engine/canvas/ScrollView.h"
#include "engine/canvas/Selection.h"
#include "engine/data/Register.h"
#include "engine/platform/Device.h"
#include "engine/platform/Text.h"
#include "game/interface/SettingsUIItem.h"

void SettingsUiController::PreCloseProcess() {
    for (const Ref<SettingsUIItem>& each : uiItems) {
        if (each) each->OnClose();
    }
}

void SettingsUiController::HandleNextSelection(Ref<Object> current) {
    if (!current) {
        // This call doesn't scroll; the next one sees the new selection and centres it.
        if (firstSetting) Selection::Select(firstSetting->object);
    } else if (current != lastSelectedObject) {
        CenterOnItem(current->Get<CanvasRect>(), scroll);
        lastSelectedObject = current;
    }
}

void SettingsUiController::CenterOnItem(Ref<CanvasRect> target, Ref<ScrollView> scroll) {
    if (!target || !scroll || !scroll->content) return;
    const Rect view = scroll->content->object->Parent()->Get<CanvasRect>()->OnScreen();
    // How far the content is larger than the view, which is the way a normalized position from 0
    // to 1 covers. Both are measured on the screen, so the canvas scale cancels out.
    const Vector2 excess = scroll->content->OnScreen().Size() - view.Size();
    const Vector2 way = target->OnScreen().Center() - view.Center();
    Vector2 position = scroll->NormalizedPosition();
    if (scroll->horizontal && excess.x > 0) position.x = Clamp01(position.x + way.x / excess.x);
    // With an excess of 1000, a target 250 above the middle adds 0.25. Content that fits has no
    // way to scroll and would divide by zero or turn the direction round, so it is left alone.
    if (scroll->vertical && excess.y > 0) position.y = Clamp01(position.y + way.y / excess.y);
    scroll->SetNormalizedPosition(position);
}

std::string SettingsUiController::GetSettingsTextDump() {
    std::string dump = "\nVersion " + Device::ApplicationVersion() + ", " + Device::Model();
    // Without a settings screen the report still has the version and the device.
    if (me) {
        for (const Ref<SettingsUIItem>& each : me->uiItems) {
            const std::string line = each ? each->GetTextDump() : "";
            if (!Text::Trim(line).empty()) dump += '\n' + line;
        }
    }
    return dump + '\n';
}

REGISTER_COMPONENT(SettingsUiController, FIELDS(uiItems, firstSetting, scroll))
