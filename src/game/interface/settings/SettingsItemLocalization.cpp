/*
 * Builds the list of languages, and on a choice stores its code, refreshes the dialog map and has
 * the controller show the texts again. The position in the dropdown is the index into
 * languageOptions, so both lists are filled in the same order. The export runs as a routine over
 * several frames and reports on its own button.
 */
#include "game/interface/settings/SettingsItemLocalization.h"

#include "engine/canvas/Button.h"
#include "engine/canvas/Dropdown.h"
#include "engine/canvas/Label.h"
#include "engine/canvas/Selection.h"
#include "engine/core/Log.h"
#include "engine/data/Register.h"
#include "game/core/tools/GameTools.h"
#include "game/dialog/DialogExporter.h"
#include "game/dialog/DialogManager.h"
#include "game/interface/settings/SettingsUiController.h"
#include "game/save/SaveManager.h"

void SettingsItemLocalization::Init() {
    exportOption = DialogManager::GetDialogFromKey("settings.customLanguage.option");
    exportingText = DialogManager::GetDialogFromKey("settings.exportDialogButton.exporting");
    exportedText = DialogManager::GetDialogFromKey("settings.exportDialogButton.exported");
    errorText = DialogManager::GetDialogFromKey("settings.sendErrorReport.sendButton.error.generic");
    languageOptions = {{"en", "English"}, {"es", "Español"}, {"jp", "日本語"}};
    if (!GameTools::IsIos() && !GameTools::IsTvos()) languageOptions.push_back({"custom", exportOption});
    Log::Message("LOCALE: " + SaveManager::GetLocale());

    // A stored locale that isn't in the list, such as custom on iOS, leaves this at 0, and the
    // dropdown shows English.
    int chosen = 0;
    dropdown->options.clear();
    for (const LanguageOption& each : languageOptions) {
        if (each.languageCode == SaveManager::GetLocale()) chosen = static_cast<int>(dropdown->options.size());
        dropdown->options.push_back(each.languageName);
    }
    dropdown->SetValueSilently(chosen);
}

void SettingsItemLocalization::OnDropdownChange(int aOption) {
    const std::string code = languageOptions.at(static_cast<size_t>(aOption)).languageCode;
    ShowExport(code == "custom");
    // Stored before the map is refreshed, as RefreshDialogMap isn't handed the language.
    SaveManager::SetLocale(code);
    DialogManager::RefreshDialogMap();
    if (controller) controller->ShowTexts();
}

// Relinks the way up and down as well, so that the selection passes through the button while it is
// shown and skips it otherwise. Without a next setting, next is null and the way down ends here.
void SettingsItemLocalization::ShowExport(bool enable) {
    subText->SetActive(!enable);
    exportButton->object->SetActive(enable);
    exportSubtext->object->SetActive(enable);
    const Ref<Control> next = nextSetting ? nextSetting->firstItem : nullptr;
    dropdown->down = enable ? Ref<Control>(exportButton) : next;
    exportButton->down = next;
    if (next) next->up = enable ? Ref<Control>(exportButton) : Ref<Control>(dropdown);
}

void SettingsItemLocalization::OnExportDialog() {
    if (exportOnce) ExportDialog();
}

Routine SettingsItemLocalization::ExportDialog() {
    exportButtonText->text = exportingText;
    // Writing takes a moment, in which this is to be read.
    for (int i = 0; i < 3; ++i) co_await EndOfFrame();
    const std::string path = DialogExporter::GetFullExportPath();
    if (!DialogManager::SaveDialogFileCondensed()) {
        Log::Message("Error exporting custom dialog file: " + path);
        exportButtonText->text = errorText;
        exportSubtext->text = path;
        // exportOnce is still on here, so the player can press again after a failure.
        co_return;
    }
    exportButtonText->text = exportedText;
    exportSubtext->text = path;
    exportOnce = false;
    exportButton->interactable = false;
    // The button has just been disabled, so the selection moves to the dropdown.
    Selection::Select(dropdown->object);
}

bool SettingsItemLocalization::CancelPressed() { return CloseList(dropdown); }
std::string SettingsItemLocalization::GetTextDump() { return "Language Code: " + SaveManager::GetLocale(); }

REGISTER_COMPONENT(SettingsItemLocalization, FIELDS(dropdown, exportButton, exportButtonText, exportSubtext, subText),
                   OPERATIONS(OnDropdownChange, OnExportDialog))
