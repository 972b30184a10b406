#pragma once

#include "game/characters/npc/NPCLookTarget.h"

class OneAttackEnemy;

/// Riviz, from inside a vending machine. One can tell by the voice.
class ExploreFriendInVendingMachine : public NPCLookTarget {
    COMPONENT(ExploreFriendInVendingMachine, NPCLookTarget)
public:
    Ref<OneAttackEnemy> vendingMachine;
    std::string startingExpression = "whiteEyeCry";
    /// Numbered cries, and one more than there are.
    std::string hitDialogKey = "HitInVendingMachine";
    int hitDialogKeyLength = 8;
    bool initOnAttack = false;
    Routine callForHelpCoroutine;

    void MachineHit();
    void FirstFrame() override;
    void Disabled() override;
    void OnNoticePlayer() override;
    void AuthoringDefaults() override;

private:
    Routine CallForHelp();
};
