#pragma once

#include "engine/core/Component.h"
#include "game/characters/npc/IInitialAnimStateController.h"

/// A character or prop that begins in another state than its like.
class SetInitailAnimState : public Component, public IInitialAnimStateController {
    COMPONENT(SetInitailAnimState, Component)
public:
    std::string initialAnimState;

    std::string GetInitialAnimState() override { return initialAnimState; }
};
