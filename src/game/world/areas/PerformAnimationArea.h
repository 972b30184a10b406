#pragma once

#include <string>

#include "engine/core/Component.h"

class Animator;

/// A prop that plays one animation when the player enters its trigger area and another when he leaves: a door, a curtain.
class PerformAnimationArea : public Component {
    COMPONENT(PerformAnimationArea, Component)
public:
    // Triggers of the animator on the prop; each may be empty.
    std::string enterAnimationTriggerName;
    std::string exitAnimationTriggerName;
    /// Parameter that tells the animator, when the prop is switched on again, whether the player was inside when it went off.
    std::string keepStateOnDisableBool;
    Ref<Animator> animator;
    bool playerInside = false;
    bool playerInsideOnDisable = false;

    void FirstFrame() override;
    void Enabled() override;
    void Disabled() override { playerInsideOnDisable = playerInside; }
    void TriggerEnter(Ref<Collider> other) override;
    void TriggerLeave(Ref<Collider> other) override;

private:
    /// Takes back triggers that no state has used yet: they would go off late.
    void ResetTriggers();
    void Perform(const std::string& trigger);
};
