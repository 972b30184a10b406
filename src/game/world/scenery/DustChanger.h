#pragma once

#include "engine/core/Component.h"

class PlayerControl;

/// Ground on which the player's steps throw up something else than dust.
class DustChanger : public Component {
    COMPONENT(DustChanger, Component)
public:
    Ref<Object> dustPrefab;
    /// The player while he is on this ground.
    Ref<PlayerControl> playerControl;

    void Enabled() override;
    void Disabled() override;
    void TriggerEnter(Ref<Collider> other) override;
    void TriggerLeave(Ref<Collider> other) override;
};
