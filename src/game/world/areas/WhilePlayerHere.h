#pragma once

#include "engine/core/Component.h"

/// Base of trigger areas whose effect lasts while the player is inside. Switched off, the area has no effect; switched
/// on again, it has it at once if the player was inside when it went off.
class WhilePlayerHere : public Component {
    COMPONENT(WhilePlayerHere, Component)
public:
    bool playerHere = false;

    void Enabled() override;
    void Disabled() override;
    void TriggerEnter(Ref<Collider> other) override;
    void TriggerLeave(Ref<Collider> other) override;

protected:
    /// Begins the effect, or ends it. The player may be gone by then.
    virtual void Affect(bool isHere) = 0;
};
