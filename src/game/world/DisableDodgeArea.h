#pragma once

#include "engine/core/Component.h"

/// Nobody rolls in here: ledges, narrow bridges.
class DisableDodgeArea : public Component {
    COMPONENT(DisableDodgeArea, Component)
public:
    TimedState playerInArea;

    void TriggerEnter(Ref<Collider> other) override;
    void TriggerLeave(Ref<Collider> other) override;
};
