#pragma once

#include "engine/core/Component.h"
#include "game/characters/npc/IInitialAnimStateController.h"

/// Remembers that the vending machine of Alice's memory has fallen: it doesn't fall again when the player leaves its place and comes back.
class AliceFlashbackVendingController : public Component, public IInitialAnimStateController {
    COMPONENT(AliceFlashbackVendingController, Component)
public:
    bool showVendingMachine = false;

    std::string GetInitialAnimState() override { return showVendingMachine ? "PortalPost" : "Fall"; }
};
