#pragma once

#include "game/world/conditions/DespawnIfPersistentValue.h"

class LockedDoor;

/// Riviz sits where she fell, for those who left before she joined.
class ExploreFriendPostSurrealFightRestart : public DespawnIfPersistentValue {
    COMPONENT(ExploreFriendPostSurrealFightRestart, DespawnIfPersistentValue)
public:
    /// What its key tells: whether the fight is over.
    Ref<LockedDoor> gateFence;
    std::string gateKeyItem = "SurrealNeonCityKey";

    bool IsTrue() override;
};

/// Stands while Riviz is somewhere in the broken world.
class ExploreFriendInShatteredContainer : public DespawnIfPersistentValue {
    COMPONENT(ExploreFriendInShatteredContainer, DespawnIfPersistentValue)
public:
    bool IsTrue() override;
};
