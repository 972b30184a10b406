#pragma once

#include <string>

#include "engine/core/Component.h"

class Animator;

/// A prop that moves when the player comes and when he goes: a door, a curtain.
class PerformAnimationArea : public Component {
    COMPONENT(PerformAnimationArea, Component)
public:
    // Triggers of its own animator; each may be empty.
    std::string enterAnimationTriggerName;
    std::string exitAnimationTriggerName;
    /// Tells an animator that begins anew whether the player was inside before.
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
    /// A trigger that nothing took yet would go off late.
    void ResetTriggers();
    void Perform(const std::string& trigger);
};
