#pragma once

#include "game/world/conditions/PlayerPrefEnabled.h"

/// A wall that bars the way while a flag of the save is set, or with `not` until it is set.
class PlayerPrefWall : public PlayerPrefEnabled {
    COMPONENT(PlayerPrefWall, PlayerPrefEnabled)
public:
    Ref<Collider> col;

    void Enable(bool isEnabled) override;
    Ref<Collider> GetCollider();
};
