#pragma once

#include "game/world/conditions/DespawnIf.h"

class ExploreFriendNightmarePostEntranceEnabler;
class NPC;

/// Shows Riviz at the nightmare woods, where she offers to come along, until she has done so. She is there once her quests are done, or the fights for them
/// won, or after the player has died in the woods.
class ExploreFriendNightmareEntranceEnabler : public DespawnIf {
    COMPONENT(ExploreFriendNightmareEntranceEnabler, DespawnIf)
public:
    /// Riviz. She isn't there if she doesn't know the player's name.
    Ref<NPC> exploreFriend;
    /// While this one shows its Riviz, there is no other.
    Ref<ExploreFriendNightmarePostEntranceEnabler> postEnabler;

    bool IsTrue() override;
};

/// Shows Riviz where she waits at the woods again after she has come along before, or for the first time once all of her quests are done.
class ExploreFriendNightmarePostEntranceEnabler : public DespawnIf {
    COMPONENT(ExploreFriendNightmarePostEntranceEnabler, DespawnIf)
public:
    Ref<NPC> exploreFriend;

    bool ShouldDespawn() const;
    bool IsTrue() override { return ShouldDespawn(); }
};

/// Keeps what Riviz has to say on the way through the nightmare woods. It is removed in the post-game, and if she comes along after the minecart has smashed
/// its pile in the machine cave.
class ExploreFriendNightmareWoodsEnabler : public DespawnIf {
    COMPONENT(ExploreFriendNightmareWoodsEnabler, DespawnIf)
public:
    bool IsTrue() override;
};
