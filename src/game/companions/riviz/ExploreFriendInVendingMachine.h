#pragma once

#include "game/characters/npc/NPCLookTarget.h"

class OneAttackEnemy;

/// Riviz, stuck in a vending machine that attacks the player. She calls his name, and cries out when he hits the machine.
class ExploreFriendInVendingMachine : public NPCLookTarget {
    COMPONENT(ExploreFriendInVendingMachine, NPCLookTarget)
public:
    Ref<OneAttackEnemy> vendingMachine;
    std::string startingExpression = "whiteEyeCry";
    /// Begins the keys of her cries when the machine is hit. A number follows, always below `hitDialogKeyLength`.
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
