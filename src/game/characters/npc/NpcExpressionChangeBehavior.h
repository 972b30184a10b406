#pragma once

#include <string>

#include "engine/animation/StateBehaviour.h"

/// Changes a character's expression when his animator enters or leaves a state.
class NpcExpressionChangeBehavior : public StateBehaviour {
    COMPONENT(NpcExpressionChangeBehavior, StateBehaviour)
public:
    // Empty: nothing changes.
    std::string changeExpressionOnEnter;
    std::string changeExpressionOnExit;
    /// Names the face that changes; empty: all of the character's faces.
    std::string controllerName;
    /// The expression changes without a blink.
    bool immediate = true;

    void StateEnter(Ref<Animator> animator) override;
    void StateExit(Ref<Animator> animator) override;

private:
    void Change(const Ref<Animator>& animator, const std::string& expression);
};
