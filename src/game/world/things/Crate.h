#pragma once

#include "game/core/entities/Hittable.h"

/// A crate that bursts under the player's slashes. Its loot flies away from him.
class Crate : public Hittable {
    COMPONENT(Crate, Hittable)
public:
    /// One of each, and now and then two.
    std::vector<Ref<Object>> loot;
    float lootTravelMinDistance = 3;
    float lootTravelMaxDistance = 5;

    void Kill() override;
    void FirstFrame() override;
    void AuthoringDefaults() override;

private:
    Vector2 PickLootForce() const;
};
