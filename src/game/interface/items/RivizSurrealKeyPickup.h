#pragma once

#include "game/interface/items/PickupItem.h"

class Bouncy;
class ExploreFriendPostSurrealFightScene;

/// The key to the neon city, left behind when the blob in the surreal world is beaten. Riviz has something to say when the player takes it.
class RivizSurrealKeyPickup : public PickupItem {
    COMPONENT(RivizSurrealKeyPickup, PickupItem)
public:
    /// Seconds in which the key can't be taken.
    float timeBeforePickup = 4;
    Ref<ExploreFriendPostSurrealFightScene> exploreFriendScene;
    Ref<Bouncy> bouncy;

    void Collect() override;
    void FirstFrame() override;
};
