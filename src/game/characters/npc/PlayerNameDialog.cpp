/*
 * Asks the player for his name in the course of a talk. AskName hands out a point with a
 * placeholder for a key, and its action stores the question, the point to go on with and a
 * listener. PerformNextDialog catches that placeholder and shows a question with two answers, or
 * two plain lines where the name is already chosen. Either way PostNameSelectionLogic ends the
 * matter and says the stored point.
 */
#include "game/characters/npc/PlayerNameDialog.h"

#include "engine/data/Register.h"
#include "game/core/scene/GameController.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/TextOptionChoice.h"
#include "game/save/SaveManager.h"

// The fields are written when the point's action runs, not here, so merely asking what comes next
// leaves them alone.
NextPoint PlayerNameDialog::AskName(const std::string& aQuestionKey, const std::string& aNextDialogKey, const Listener<>& aPostAction) {
    return {askNamePlaceholderKey, [=, this] {
                questionKey = aQuestionKey;
                nextDialogKey = aNextDialogKey;
                onPostNameSelect = aPostAction;
            }};
}

void PlayerNameDialog::PerformNextDialog(const std::string& aNextDialogKey) {
    if (aNextDialogKey != askNamePlaceholderKey) return Base::PerformNextDialog(aNextDialogKey);
    const std::string question = GetFullCharacterDialogKey(questionKey);
    if (HasPlayerSelectedName()) {
        AddTextBubble(question);
        AddTextBubble(alreadyAskedFillerKey);
        // Whoever walks off before that is asked again.
        DialogManager::AddActionTrigger({this, &PlayerNameDialog::PostNameSelectionLogic});
    } else {
        AddOptionBubble(question, {{tellTruthKey, 0}, {tellLieKey, 1}}, {this, &PlayerNameDialog::TellTruthOrLie});
    }
}

bool PlayerNameDialog::HasPlayerSelectedName() const { return SaveManager::HasPlayerSelectedName(); }

// The listener runs before the flag is set, so it still reads the old value.
void PlayerNameDialog::SetKnowsPlayerName() {
    onPostNameSelect();
    SetCharacterInt(knowsPlayerNameKey, 1);
}

// Goes past PerformNextDialog, so the point has to be remembered by hand: short key for the save,
// full key for the texts.
void PlayerNameDialog::SayNextDialog() {
    SetCurrentDialogKey(nextDialogKey);
    SayDialogSequence(GetFullCharacterDialogKey(nextDialogKey));
}

// Answer 0 goes on at once; answer 1 goes on when the name screen calls back.
void PlayerNameDialog::TellTruthOrLie(int aChoice) {
    SaveManager::SetPlayerUsedOldName(aChoice != 1);
    if (aChoice == 1) {
        GameController::ShowNameSelectionScreen({this, &PlayerNameDialog::PostNameSelectionLogic}, GetCharacterName());
    } else {
        SaveManager::SetPlayerSelectedName();
        DialogManager::RefreshPlayerName();
        PostNameSelectionLogic();
    }
}

void PlayerNameDialog::PostNameSelectionLogic() {
    SetKnowsPlayerName();
    SayNextDialog();
}

REGISTER_COMPONENT(PlayerNameDialog)
