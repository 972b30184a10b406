#pragma once

#include "engine/core/Component.h"

/// An area of the nightmare woods: when the player enters it, every beast begins or ceases to follow him through warps.
class NightmareBeastDisableFollow : public Component {
    COMPONENT(NightmareBeastDisableFollow, Component)
public:
    bool enableFollow = false;

    void TriggerEnter(Ref<Collider> other) override;
};
