#pragma once

#include <vector>

#include "game/interface/settings/SettingsUIItem.h"

class Button;
class Dropdown;
class Label;

/// Setting: the language of all texts. One choice is a file that the player can change; a button here writes it.
class SettingsItemLocalization : public SettingsUIItem {
    COMPONENT(SettingsItemLocalization, SettingsUIItem)
public:
    struct LanguageOption {
        std::string languageCode;
        std::string languageName;
    };

    Ref<Dropdown> dropdown;
    /// This button and its text are seen only while the player's own file is chosen.
    Ref<Button> exportButton;
    Ref<Label> exportSubtext;
    Ref<Label> exportButtonText;
    /// Seen with all other languages.
    Ref<Object> subText;
    std::string exportOption;
    std::string exportingText;
    std::string exportedText;
    std::string errorText;
    /// On until the file has been written.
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
