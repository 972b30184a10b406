#pragma once

#include "engine/core/Component.h"
#include "game/characters/npc/IInitialAnimStateController.h"

/// Remembers that the vending machine of Alice's memory has fallen, so that it doesn't fall again when the player comes back.
class AliceFlashbackVendingController : public Component, public IInitialAnimStateController {
    COMPONENT(AliceFlashbackVendingController, Component)
public:
    bool showVendingMachine = false;

    std::string GetInitialAnimState() override { return showVendingMachine ? "PortalPost" : "Fall"; }
};
