#pragma once

#include "game/interface/items/PickupItem.h"

class Bouncy;
class ExploreFriendPostSurrealFightScene;

/// The key that a beast drops. Riviz has something to say when it is taken.
class RivizSurrealKeyPickup : public PickupItem {
    COMPONENT(RivizSurrealKeyPickup, PickupItem)
public:
    /// Seconds in which it can't be touched.
    float timeBeforePickup = 4;
    Ref<ExploreFriendPostSurrealFightScene> exploreFriendScene;
    Ref<Bouncy> bouncy;

    void Collect() override;
    void FirstFrame() override;
};
