#pragma once

#include "game/world/conditions/PlayerPrefEnabled.h"

/// Bars the way, or not.
class PlayerPrefWall : public PlayerPrefEnabled {
    COMPONENT(PlayerPrefWall, PlayerPrefEnabled)
public:
    Ref<Collider> col;

    void Enable(bool isEnabled) override;
    Ref<Collider> GetCollider();
};
