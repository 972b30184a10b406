#pragma once

#include "engine/core/Component.h"

/// Where the player passes, every beast begins or ceases to follow him from area to area.
class NightmareBeastDisableFollow : public Component {
    COMPONENT(NightmareBeastDisableFollow, Component)
public:
    bool enableFollow = false;

    void TriggerEnter(Ref<Collider> other) override;
};
