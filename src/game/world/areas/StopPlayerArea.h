#pragma once

#include "engine/core/Component.h"

/// Whoever comes here stands still until something else gives control back.
class StopPlayerArea : public Component {
    COMPONENT(StopPlayerArea, Component)
public:
    void TriggerEnter(Ref<Collider> other) override;
};
