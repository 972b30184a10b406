/*
 * Builds the settings list on the first frame: drops rows this device doesn't need, fills and
 * stacks the others and chains their controls. After that, each frame scrolls a newly selected
 * control into view and watches for the escape key. OnUiCancel offers the press to the rows first
 * and closes the screen only if none of them used it. Closing lets the rows finish, then leads
 * back to the title or to the game, depending on titleScreenContainer.
 */
#include "game/interface/settings/SettingsUiController.h"

#include <cmath>

#include "engine/canvas/CanvasRect.h"
#include "engine/canvas/Control.h"
#include "engine/canvas/RectMask.h"
#include "engine/canvas/ScrollView.h"
#include "engine/canvas/Selection.h"
#include "engine/data/Register.h"
#include "engine/input/Input.h"
#include "engine/platform/Device.h"
#include "engine/platform/Text.h"
#include "game/core/input/HapticsController.h"
#include "game/core/input/PlayerInputController.h"
#include "game/core/scene/GameController.h"
#include "game/core/tools/GameTools.h"
#include "game/interface/screens/SetTextToKey.h"
#include "game/interface/screens/TitleScreenController.h"
#include "game/interface/settings/SettingsUIItem.h"

void SettingsUiController::FirstFrame() {
    me = this;
    if (scroll) scrollTransform = scroll->Get<CanvasRect>();

    float y = startingYpos;
    Ref<Control> first;
    Ref<SettingsUIItem> previous;
    for (const Ref<SettingsUIItem>& row : uiItems) {
        if (!row) continue;
        if (!row->ShouldShowSetting() && !AlwaysShowSettings()) {
            row->object->Destroy();
            continue;
        }
        // Set before Init, so that a row can reach the controller there. PreCloseProcess also
        // takes it as the sign that a row has been shown.
        row->SetController(this);
        row->Init();
        row->SetHeight(y);
        if (row->firstItem) {
            if (previous) {
                row->LinkPreviousSetting(previous);
                previous->LinkNextSetting(row);
            }
            previous = row;
        }
        // Stays unset past rows without controls, so the first row that has some is taken.
        if (!first) first = row->firstItem;
        // The list grows downwards: from -200, rows 100 and 150 high lie at -200 and -300, and the
        // content becomes 450 high.
        y -= row->GetHeight();
    }

    if (firstSetting) firstSetting->down = first;
    if (backButton) backButton->down = first;
    // The first row had no row before it to link to, so its way up leads to the back button.
    if (first) first->up = backButton;
    if (contentArea) contentArea->SetHeight(std::abs(y));
    PlayerInputController::onUiCancel.Add(this, &SettingsUiController::OnUiCancel);
}

void SettingsUiController::Enabled() {
    SelectFirst();
    SelectFirstAgain();
}

void SettingsUiController::SelectFirst() {
    Selection::Clear();
    if (firstSetting) Selection::Select(firstSetting->object);
    if (scroll) scroll->SetNormalizedPosition({0, 1});
}

Routine SettingsUiController::SelectFirstAgain() {
    // Whoever has opened the screen may still select something of his own, and the rows get their places only now.
    co_await EndOfFrame();
    co_await EndOfFrame();
    SelectFirst();
}

void SettingsUiController::Frame() {
    if (GameController::GetJoystickVector() != Vector2()) HandleNextSelection(Selection::Current());
    // The press that gives up choosing a key does nothing else.
    const bool wasRebinding = std::exchange(isRebinding, GameController::IsRebinding());
    // The frame in which rebinding ended counts too, since the key just chosen may still read as
    // pressed.
    if (wasRebinding || isRebinding || !Input::WasPressed("keyboard/escape")) return;
    // A phone's back key. While playing, the key that pauses leads out as well; on the title nobody else hears it.
    if (GameTools::IsMobile()) CloseSettings();
    else if (titleScreenContainer) OnUiCancel();
}

void SettingsUiController::HandleNextSelection(Ref<Object> current) {
    if (!current) {
        if (firstSetting) Selection::Select(firstSetting->object);
    } else if (current != lastSelectedObject) {
        CenterOnItem(current->Get<CanvasRect>());
        // Without this, a held joystick would centre the same control anew in each frame.
        lastSelectedObject = current;
    }
}

void SettingsUiController::CenterOnItem(Ref<CanvasRect> target, Ref<ScrollView> scroll, Ref<CanvasRect> maskTransform) {
    if (!target || !scroll || !scroll->content || !maskTransform) return;
    // The options of an open list have a view of their own.
    const Ref<ScrollView> nearest = target->object->GetAbove<ScrollView>();
    if (nearest && nearest != scroll) return;
    const Ref<CanvasRect> own = scroll->Get<CanvasRect>();
    // Both middles are measured in the scroll view's own space, so that the distance can be
    // compared with the sizes below.
    const Vector2 way = GetWorldPointInWidget(own, GetWidgetWorldPoint(target)) - GetWorldPointInWidget(own, GetWidgetWorldPoint(maskTransform));
    const Vector2 excess = scroll->content->Size() - maskTransform->Size();
    Vector2 position = scroll->NormalizedPosition();
    if (scroll->horizontal && excess.x > 0) position.x += way.x / excess.x;
    // With content 1000 high and a mask of 600 there are 400 to scroll. A control 100 below the
    // middle moves the position by -0.25, say from 1 to 0.75. Without excess nothing moves, which
    // also avoids dividing by 0.
    if (scroll->vertical && excess.y > 0) position.y += way.y / excess.y;
    if (!scroll->isUnrestricted) position = {Clamp01(position.x), Clamp01(position.y)};
    scroll->SetNormalizedPosition(position);
}

Vector2 SettingsUiController::GetWidgetWorldPoint(Ref<CanvasRect> target) { return target->OnScreen().Center(); }

Vector2 SettingsUiController::GetWorldPointInWidget(Ref<CanvasRect> target, Vector2 worldPoint) {
    // The point takes the target's own depth, as a screen position has none.
    return target->object->ToLocal(Vector3(worldPoint, target->Position().z));
}

Ref<CanvasRect> SettingsUiController::GetScrollMask() {
    // Looked up once and kept; while none is found, each call looks again.
    if (!maskTransform) maskTransform = GetScrollMask(scroll);
    return maskTransform;
}

Ref<CanvasRect> SettingsUiController::GetScrollMask(Ref<ScrollView> scroll) {
    const Ref<RectMask> mask = scroll ? scroll->object->GetBelow<RectMask>(true) : nullptr;
    return mask ? mask->Get<CanvasRect>() : nullptr;
}

void SettingsUiController::CloseSettings() {
    // Has to come first, so that the rows finish while the screen is still open.
    PreCloseProcess();
    if (titleScreenContainer) {
        titleScreenContainer->ReturnToTitle();
    } else {
        GameController::OpenSettings(false);
    }
    PerformHaptic();
}

void SettingsUiController::PreCloseProcess() {
    for (const Ref<SettingsUIItem>& each : uiItems) {
        // Rows that haven't been shown yet have nothing to finish.
        if (each && each->controller) each->OnClose();
    }
}

void SettingsUiController::ShowTexts() {
    // FirstFrame and Init run again here, so both have to bear repeated calls.
    for (const Ref<SetTextToKey>& each : Object::FindAll<SetTextToKey>(true)) each->FirstFrame();
    for (const Ref<SettingsUIItem>& each : uiItems) {
        if (each) each->Init();
    }
    if (titleScreenContainer) titleScreenContainer->SetContinueText();
}

void SettingsUiController::OnUiCancel() {
    // The same press means something else while the screen is closed.
    if (!object->IsActiveInScene() || (titleScreenContainer && titleScreenContainer->titleScreenShowing)) return;
    bool isUsed = false;
    for (const Ref<SettingsUIItem>& each : uiItems) {
        // Each row gets the press, even after another has used it, as |= doesn't stop at the first
        // true.
        if (each) isUsed |= each->CancelPressed();
    }
    if (!isUsed) CloseSettings();
}

void SettingsUiController::PerformHaptic() { HapticsController::PerformHaptic(0.5f); }

std::string SettingsUiController::GetSettingsTextDump() {
    std::string dump = "\nVersion " + Device::ApplicationVersion() + ", " + Device::Model();
    if (me) {
        for (const Ref<SettingsUIItem>& each : me->uiItems) {
            const std::string line = each ? each->GetTextDump() : "";
            if (!Text::IsBlank(line)) dump += '\n' + line;
        }
    }
    return dump + '\n';
}

REGISTER_COMPONENT(SettingsUiController, FIELDS(uiItems, titleScreenContainer, firstSetting, backButton, scroll, contentArea, startingYpos),
                   OPERATIONS(CloseSettings))
