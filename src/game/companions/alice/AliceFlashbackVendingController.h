#pragma once

#include "engine/core/Component.h"
#include "game/characters/npc/IInitialAnimStateController.h"

/// Remembers that the machine stands: it doesn't fall again when its place is left and entered.
class AliceFlashbackVendingController : public Component, public IInitialAnimStateController {
    COMPONENT(AliceFlashbackVendingController, Component)
public:
    bool showVendingMachine = false;

    std::string GetInitialAnimState() override { return showVendingMachine ? "PortalPost" : "Fall"; }
};
