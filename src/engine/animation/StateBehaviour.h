#pragma once

#include "engine/core/Component.h"

class Animator;

/// Rules that act while an animator is in a state. Written in the plan with their fields, like a component on an object;
/// `object` is the animator's. Each animator has its own ones. They don't get the calls of other components.
class StateBehaviour : public Component {
    COMPONENT(StateBehaviour, Component)
public:
    ~StateBehaviour() override = default;

    virtual void StateEnter(Ref<Animator>) {}
    virtual void StateFrame(Ref<Animator>) {}
    /// Comes before the next state's StateEnter. Going inactive makes no such call.
    virtual void StateExit(Ref<Animator>) {}
};
