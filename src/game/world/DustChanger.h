#pragma once

#include "engine/core/Component.h"

/// Ground on which the player kicks up something else than dust.
class DustChanger : public Component {
    COMPONENT(DustChanger, Component)
public:
    Ref<Object> dustPrefab;

    void TriggerEnter(Ref<Collider> other) override;
    void TriggerLeave(Ref<Collider> other) override;
};
