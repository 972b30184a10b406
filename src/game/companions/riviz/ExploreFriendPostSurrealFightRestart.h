#pragma once

#include "game/world/conditions/DespawnIfPersistentValue.h"

class LockedDoor;

/// Shows Riviz where she fell after the fight with the blob, for a player who left the surreal world before she joined him.
class ExploreFriendPostSurrealFightRestart : public DespawnIfPersistentValue {
    COMPONENT(ExploreFriendPostSurrealFightRestart, DespawnIfPersistentValue)
public:
    /// The gate to the neon city. The blob guards its key: if the player has that or the gate is open, the fight is over.
    Ref<LockedDoor> gateFence;
    std::string gateKeyItem = "SurrealNeonCityKey";

    bool ShouldDespawn() override;
};

/// Removes Riviz from all places of the broken world if she was never lost, or once she stands at the sealed door.
class ExploreFriendInShatteredContainer : public DespawnIfPersistentValue {
    COMPONENT(ExploreFriendInShatteredContainer, DespawnIfPersistentValue)
public:
    bool ShouldDespawn() override;
};
