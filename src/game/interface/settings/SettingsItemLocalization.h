#pragma once

#include <vector>

#include "game/interface/settings/SettingsUIItem.h"

class Button;
class Dropdown;
class Label;

/// The language of all texts. One of them is a file that the player can change; it is written here as well.
class SettingsItemLocalization : public SettingsUIItem {
    COMPONENT(SettingsItemLocalization, SettingsUIItem)
public:
    struct LanguageOption {
        std::string languageCode;
        std::string languageName;
    };

    Ref<Dropdown> dropdown;
    /// These two are seen with the player's own language only.
    Ref<Button> exportButton;
    Ref<Label> exportSubtext;
    Ref<Label> exportButtonText;
    /// Seen with all others.
    Ref<Object> subText;
    std::string exportOption;
    std::string exportingText;
    std::string exportedText;
    std::string errorText;
    /// Until the file has been written.
    bool exportOnce = true;
    std::vector<LanguageOption> languageOptions;

    void OnDropdownChange(int aOption);
    void OnExportDialog();

    void Init() override;
    std::string GetTextDump() override;
    bool CancelPressed() override;

private:
    void ShowExport(bool enable);
    Routine ExportDialog();
};
