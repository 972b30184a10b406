#pragma once

#include "engine/core/Component.h"

class AnimatorPlan;
class NPC;

/// While small golems are about, the homeowner moves otherwise.
class TinyGolemEyepatchHomeownerAnimator : public Component {
    COMPONENT(TinyGolemEyepatchHomeownerAnimator, Component)
public:
    Ref<NPC> eyepatchHomeowner;
    Ref<AnimatorPlan> eyepatchHomeownerAnim;

    void FirstFrame() override;
};
