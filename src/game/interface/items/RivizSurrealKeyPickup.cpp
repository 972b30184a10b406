/*
 * Holds the key back for a while after it appears, and tells the scene when it is taken.
 */
#include "game/interface/items/RivizSurrealKeyPickup.h"

#include "engine/data/Register.h"
#include "game/companions/riviz/ExploreFriendPostSurrealFightScene.h"
#include "game/world/things/Bouncy.h"

void RivizSurrealKeyPickup::FirstFrame() {
    timeBeforeCollectable = timeBeforePickup;
    bouncy = Get<Bouncy>();
    if (bouncy) {
        bouncy->colliderEnableHeight = -1;
        After(timeBeforePickup, [this] {
            // The Bouncy may be gone when the time is up, so it is checked again.
            if (bouncy) bouncy->colliderEnableHeight = 99;
        });
    }
    Base::FirstFrame();
}

void RivizSurrealKeyPickup::Collect() {
    // The scene is told first, because Base::Collect destroys this object.
    if (exploreFriendScene) exploreFriendScene->CollectKey();
    Base::Collect();
}

REGISTER_COMPONENT(RivizSurrealKeyPickup, FIELDS(timeBeforePickup, exploreFriendScene))
