#pragma once

#include "engine/core/Component.h"

class AnimatorPlan;
class NPC;

/// Gives the homeowner with the eyepatch other movements while the sword head's small golems are all over town.
class TinyGolemEyepatchHomeownerAnimator : public Component {
    COMPONENT(TinyGolemEyepatchHomeownerAnimator, Component)
public:
    Ref<NPC> eyepatchHomeowner;
    Ref<AnimatorPlan> eyepatchHomeownerAnim;

    void FirstFrame() override;
};
