#pragma once

#include "game/interface/settings/SettingsUIItem.h"
#include "game/save/LogSaver.h"

class Button;
class Label;
class SettingsInputField;

/// A row of the settings that sends what the player writes, with the log and all settings, to the people who build the game.
class SettingsItemSendErrorReport : public SettingsUIItem {
    COMPONENT(SettingsItemSendErrorReport, SettingsUIItem)
public:
    /// The text on the button. It also tells how the sending goes.
    Ref<Label> sendErrorReportText;
    Ref<SettingsInputField> sendErrorReportInputField;
    bool receivedSendErrorResult = false;
    Routine sendErrorTimeoutCoroutine;
    Ref<Button> sendErrorReportButton;
    /// A report has been sent: no second one can be.
    bool sentErrorReport = false;
    /// Found by itself unless it is set.
    Ref<LogSaver> logSaver;
    std::string normalSendText;
    std::string noDescriptionSendText;

    void OnErrorReportTextChange();
    void SendErrorReport();
    void OnUiSubmit();
    void OnErrorReportSent(const LogSaver::LogSaverUploadResult& result);

    void Init() override;
    bool ShouldShowSetting() override;
    std::string GetTextDump() override { return {}; }
    bool CancelPressed() override;

private:
    Routine WaitForResult();
    Routine GoOnToButton();
};
