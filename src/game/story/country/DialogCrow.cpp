#include "game/story/country/DialogCrow.h"

#include "engine/data/Register.h"
#include "game/core/scene/Surroundings.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/TextBubble.h"

/// Seconds.
static constexpr float TimeToLook = 3;

/// It doesn't caw into a fight, whose blows would skip its words, nor into what others say.
static bool IsPlayerBusy(const Ref<Object>& crow) { return !Surroundings::CanPlayerListen() || TextBubble::WouldInterrupt(crow); }

void DialogCrow::Enabled() {
    Base::Enabled();
    interactiveAtStart = canInteract;
}

void DialogCrow::Disabled() {
    Base::Disabled();
    dialogWait.Stop();
    waitingToDialog = false;
    if (saidDialog) object->Destroy();
}

void DialogCrow::OnNoticePlayer() {
    Base::OnNoticePlayer();
    if (!waitingToDialog && !dialogKey.empty()) {
        waitingToDialog = true;
        After(dialogWait, waitToStartDialog, [this] { Speak(); });
    } else if (waitingForLook) {
        WaitForLook();
    }
}

void DialogCrow::PerformNoticeDialog() {
    if (!waitingToDialog || saidDialog) Base::PerformNoticeDialog();
}

void DialogCrow::Speak() {
    // The player has died or ridden away while it waited.
    if (!IsNoticedPlayer()) {
        waitingToDialog = false;
        return;
    }
    if (IsPlayerBusy(object)) return After(dialogWait, 1, [this] { Speak(); });
    saidDialog = true;
    SetCurrentDialogKey(dialogKey);
    SayDialog(dialogKey);
    canInteract = true;
    if (!postTalkSetCharacterIntKey.empty()) SetCharacterInt(postTalkSetCharacterIntKey, postTalkSetCharacterIntValue);
}

// ---- Looking where it points. ----

void DialogCrow::PerformCustomAction(const std::string& anAction) {
    Base::PerformCustomAction(anAction);
    if (anAction != "waitForLook") return;
    waitingForLook = true;
    canInteract = false;
}

void DialogCrow::OnDialogCompletion() {
    Base::OnDialogCompletion();
    if (waitingForLook) WaitForLook();
}

void DialogCrow::WaitForLook() {
    // If the player has gone, the crow goes on when it notices him again.
    if (IsNoticedPlayer()) After(lookWait, TimeToLook, [this] { GoOn(); });
}

void DialogCrow::GoOn() {
    if (IsPlayerBusy(object)) return After(lookWait, 1, [this] { GoOn(); });
    FinishWaitForLook();
}

void DialogCrow::FinishWaitForLook() {
    lookWait.Stop();
    waitingForLook = false;
    canInteract = interactiveAtStart;
    PerformNextDialog();
}

REGISTER_COMPONENT(DialogCrow, FIELDS(waitToStartDialog, dialogKey, postTalkSetCharacterIntKey, postTalkSetCharacterIntValue), OPERATIONS(FinishWaitForLook))
