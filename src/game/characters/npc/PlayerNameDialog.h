#pragma once

#include "game/characters/npc/MerchantDialog.h"

/// A character who may ask the player for his name.
class PlayerNameDialog : public MerchantDialog {
    COMPONENT(PlayerNameDialog, MerchantDialog)
public:
    static constexpr const char* knowsPlayerNameKey = "KnowsPlayerName";
    static constexpr const char* askNamePlaceholderKey = "[AskPlayerNamePlaceholder]";
    static constexpr const char* tellTruthKey = "npc.askName.truth";
    static constexpr const char* tellLieKey = "npc.askName.lie";
    static constexpr const char* alreadyAskedFillerKey = "npc.askName.alreadyAskedFiller";

    std::string questionKey;
    std::string nextDialogKey;
    Listener<> onPostNameSelect;

    /// A point that asks for the name and goes on with the other one. The action is called when he knows it.
    NextPoint AskName(const std::string& aQuestionKey, const std::string& aNextDialogKey, const Listener<>& aPostAction = {});
    bool HasPlayerSelectedName() const;
    void SetKnowsPlayerName();
    void SayNextDialog();
    void TellTruthOrLie(int aChoice);
    void PostNameSelectionLogic();

    using MerchantDialog::PerformNextDialog;
    void PerformNextDialog(const std::string& nextDialogKey) override;
};
