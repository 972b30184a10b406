#pragma once

#include "engine/core/Component.h"

class Animator;

/// Rules that act while an animator is in a state. Written in the plan with their fields, like a component on an object;
/// `object` is the animator's.
class StateBehaviour : public Component {
    COMPONENT(StateBehaviour, Component)
public:
    virtual void StateEnter(Ref<Animator>) {}
    virtual void StateFrame(Ref<Animator>) {}
    /// Comes before the next state's StateEnter.
    virtual void StateExit(Ref<Animator>) {}
};
