#pragma once

#include "game/characters/npc/IInitialAnimStateController.h"
#include "game/characters/npc/Interactive.h"

/// A prop that plays an animation when the player uses it: a lever, a box that opens.
class AnimationTriggerInteraction : public Interactive, public IInitialAnimStateController {
    COMPONENT(AnimationTriggerInteraction, Interactive)
public:
    std::string animTrigger;
    bool onlyOnce = false;
    bool doneOnce = false;
    /// State in which its animator begins when the prop is switched on again after its use.
    std::string postTriggerInitialState;

    std::string GetInitialAnimState() override { return doneOnce ? postTriggerInitialState : ""; }

    void OnInteract() override;
    void AuthoringDefaults() override;
};
