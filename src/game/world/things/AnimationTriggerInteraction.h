#pragma once

#include "game/characters/npc/IInitialAnimStateController.h"
#include "game/characters/npc/Interactive.h"

/// A prop that does something when it is used: a lever, a box that opens.
class AnimationTriggerInteraction : public Interactive, public IInitialAnimStateController {
    COMPONENT(AnimationTriggerInteraction, Interactive)
public:
    std::string animTrigger;
    bool onlyOnce = false;
    bool doneOnce = false;
    /// How it is found after it was out of sight.
    std::string postTriggerInitialState;

    std::string GetInitialAnimState() override { return doneOnce ? postTriggerInitialState : ""; }

    void OnInteract() override;
    void AuthoringDefaults() override;
};
