#pragma once

#include "game/characters/npc/NPC.h"

/// A vending machine that sells what its shop has, and takes no interest in anything else.
class VendingMachine : public NPC {
    COMPONENT(VendingMachine, NPC)
public:
    /// The keys of its texts begin with "npc." and this, those of its shop's with "shop." and this.
    std::string vendingMachineName = "VendingMachine";

    std::string GetCharacterName() override { return vendingMachineName; }
    std::string GetShopDialogKey() override { return "shop." + vendingMachineName; }
    NextPoint GetNextPoint(const std::string& point) override { return point == "intro" ? "shop" : "intro"; }
    void WitnessPlayerDeath() override {}
    void AuthoringDefaults() override;
};
