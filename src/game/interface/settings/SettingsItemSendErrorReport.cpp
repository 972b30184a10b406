/*
 * Guides a report from the text field to the server. Typing enables the button, SendErrorReport
 * starts a timer and the upload side by side, and the upload's callback ends in OnErrorReportSent.
 * The two meet in receivedSendErrorResult, which tells the timer that an answer has come. After a
 * success, sentErrorReport stops further typing from changing the button.
 */
#include "game/interface/settings/SettingsItemSendErrorReport.h"

#include "engine/canvas/Button.h"
#include "engine/canvas/Label.h"
#include "engine/canvas/Selection.h"
#include "engine/data/Register.h"
#include "engine/platform/Text.h"
#include "game/core/input/PlayerInputController.h"
#include "game/core/tools/GameTools.h"
#include "game/dialog/DialogManager.h"
#include "game/interface/settings/SettingsInputField.h"

static std::string ButtonText(const std::string& key) { return DialogManager::GetDialogFromKey("settings.sendErrorReport.sendButton." + key); }

void SettingsItemSendErrorReport::Init() {
    normalSendText = ButtonText("root");
    noDescriptionSendText = ButtonText("noDescription");
    if (!logSaver) logSaver = Object::FindAny<LogSaver>();
    // Removing first keeps a single entry for this row if Init runs again.
    PlayerInputController::onUiSubmit.Remove(this, &SettingsItemSendErrorReport::OnUiSubmit);
    PlayerInputController::onUiSubmit.Add(this, &SettingsItemSendErrorReport::OnUiSubmit);
    OnErrorReportTextChange();
}

bool SettingsItemSendErrorReport::ShouldShowSetting() { return !GameTools::IsTvos(); }

void SettingsItemSendErrorReport::OnErrorReportTextChange() {
    // Otherwise writing on after a success would enable the button again and replace the text that
    // says it was sent.
    if (sentErrorReport) return;
    const bool isBlank = Text::IsBlank(sendErrorReportInputField->GetText());
    sendErrorReportButton->interactable = !isBlank;
    sendErrorReportText->text = isBlank ? noDescriptionSendText : normalSendText;
}

void SettingsItemSendErrorReport::SendErrorReport() {
    PerformHaptic();
    if (!logSaver) {
        sendErrorReportText->text = ButtonText("error.unlinked");
        return;
    }
    sendErrorReportText->text = ButtonText("sending");
    receivedSendErrorResult = false;
    // The timer of an earlier try has to end, or it could report a timeout for this one too soon.
    sendErrorTimeoutCoroutine.Stop();
    sendErrorTimeoutCoroutine = WaitForResult();
    // This row may be gone when the answer comes.
    logSaver->UploadToServer(sendErrorReportInputField->GetText(),
                             [row = Ref<SettingsItemSendErrorReport>(this)](const LogSaver::LogSaverUploadResult& result) {
                                 if (row) row->OnErrorReportSent(result);
                             });
}

Routine SettingsItemSendErrorReport::WaitForResult() {
    // The game usually stands still meanwhile.
    co_await RealSeconds(10);
    // An answer after the ten seconds still counts: OnErrorReportSent then replaces this text.
    if (!receivedSendErrorResult) sendErrorReportText->text = ButtonText("error.timeout");
}

void SettingsItemSendErrorReport::OnErrorReportSent(const LogSaver::LogSaverUploadResult& result) {
    receivedSendErrorResult = true;
    if (!result.success) {
        // The button isn't disabled on this path, so the player can try again.
        sendErrorReportText->text = ButtonText("error.generic") + " " + result.message;
        return;
    }
    sentErrorReport = true;
    sendErrorReportText->text = ButtonText("sent");
    // Asked before the button is disabled, since that may take the selection away.
    const bool wasSelected = sendErrorReportButton->IsSelected();
    sendErrorReportButton->interactable = false;
    // The disabled button can't stay selected. If the player has selected something else by now, that stays.
    if (wasSelected) Selection::Select(sendErrorReportInputField->object);
}

void SettingsItemSendErrorReport::OnUiSubmit() {
    if (sendErrorReportInputField->HasFocus()) GoOnToButton();
}

Routine SettingsItemSendErrorReport::GoOnToButton() {
    // The press that ends the writing doesn't send it, too.
    co_await EndOfFrame();
    // If the player has moved on within that frame, or the text is blank and the button disabled,
    // the selection stays where it is.
    if (sendErrorReportInputField->IsSelected() && sendErrorReportButton->interactable) Selection::Select(sendErrorReportButton->object);
}

bool SettingsItemSendErrorReport::CancelPressed() { return LeaveText(sendErrorReportInputField); }

REGISTER_COMPONENT(SettingsItemSendErrorReport, FIELDS(sendErrorReportText, sendErrorReportInputField, sendErrorReportButton, logSaver),
                   OPERATIONS(OnErrorReportTextChange, SendErrorReport))
