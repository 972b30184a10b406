#pragma once

#include <string>

#include "engine/animation/StateBehaviour.h"

/// Stands in an animator's first state and goes on to the one its character begins in.
class NPCInitialAnimStateBehavior : public StateBehaviour {
    COMPONENT(NPCInitialAnimStateBehavior, StateBehaviour)
public:
    std::string defaultState = "Idle";

    void StateFrame(Ref<Animator> animator) override;
};
