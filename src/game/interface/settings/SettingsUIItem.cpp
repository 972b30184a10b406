/*
 * Holds what the settings rows share: placing a row, chaining its controls to its neighbours, and
 * turning slider positions into values and back. The two conversions mirror each other around the
 * slider's middle, so a change to one needs the same in the other.
 */
#include "game/interface/settings/SettingsUIItem.h"

#include <cmath>

#include "engine/canvas/CanvasRect.h"
#include "engine/canvas/Control.h"
#include "engine/canvas/Dropdown.h"
#include "engine/canvas/InputField.h"
#include "engine/canvas/ScrollView.h"
#include "engine/data/Register.h"
#include "game/core/tools/GameTools.h"
#include "game/interface/screens/TitleScreenController.h"
#include "game/interface/settings/SettingsUiController.h"

void SettingsUIItem::SetHeight(float aHeight) {
    rectTransform = Get<CanvasRect>();
    rectTransform->SetAnchored({0, aHeight});
}

void SettingsUIItem::LinkPreviousSetting(Ref<SettingsUIItem> aItem) {
    previousSetting = aItem;
    // Sets only the way up; the neighbour's LinkNextSetting sets the way down.
    firstItem->up = aItem->lastItem;
}

void SettingsUIItem::LinkNextSetting(Ref<SettingsUIItem> aItem) {
    nextSetting = aItem;
    lastItem->down = aItem->firstItem;
}

Ref<TitleScreenController> SettingsUIItem::GetTitleScreenContainer() const { return controller ? controller->titleScreenContainer : nullptr; }
Ref<ScrollView> SettingsUIItem::GetScrollRect() const { return controller ? controller->scroll : nullptr; }
bool SettingsUIItem::IsOnDesktop() { return !GameTools::IsMobile() && !GameTools::IsRunningOnSteamDeck() && !GameTools::IsTvos(); }
void SettingsUIItem::PerformHaptic() { SettingsUiController::PerformHaptic(); }

float SettingsUIItem::GetTwoSidedFloatFactor(float factor, float min, float max) {
    // With -30 to 10, a factor of 0.25 gives -15 and 0.75 gives 5, so the halves have different
    // steps.
    if (factor < 0.5f) return min + std::abs(min) * 2 * factor;
    return std::abs(max) * 2 * (factor - 0.5f);
}

float SettingsUIItem::GetReverseFloatFactor(float value, float min, float max) {
    // Undoes the above: -15 gives 0.25 and 5 gives 0.75. Min must lie below 0 and max above it, as
    // both are divided by.
    if (value < 0) return 0.5f * (value - min) / (0 - min);
    return 0.5f + 0.5f * value / max;
}

bool SettingsUIItem::CloseList(Ref<Dropdown> dropdown) {
    if (!dropdown || !dropdown->IsOpen()) return false;
    dropdown->Close();
    return true;
}

bool SettingsUIItem::LeaveText(Ref<InputField> field) {
    if (!field || !field->HasFocus()) return false;
    field->ReleaseFocus();
    return true;
}

REGISTER_COMPONENT(SettingsUIItem, FIELDS(firstItem, lastItem, height))
