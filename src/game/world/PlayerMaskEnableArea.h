#pragma once

#include "engine/core/Component.h"

/// Masks of the scenery hide the player in here, or show him.
class PlayerMaskEnableArea : public Component {
    COMPONENT(PlayerMaskEnableArea, Component)
public:
    /// 0: masks don't matter, 1: he is seen inside them, 2: outside.
    int interaction = 2;
    bool playerHere = false;

    void Enabled() override;
    void Disabled() override;
    void TriggerEnter(Ref<Collider> other) override;
    void TriggerLeave(Ref<Collider> other) override;

private:
    void SetMask(int anInteraction) const;
};
