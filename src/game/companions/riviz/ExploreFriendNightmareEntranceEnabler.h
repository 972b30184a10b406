#pragma once

#include "game/world/conditions/DespawnIf.h"

class ExploreFriendNightmarePostEntranceEnabler;
class NPC;

/// Shows Riviz at the nightmare woods until she has come along there: once her quests are done, or the fights for them won, or
/// the player has died in the woods.
class ExploreFriendNightmareEntranceEnabler : public DespawnIf {
    COMPONENT(ExploreFriendNightmareEntranceEnabler, DespawnIf)
public:
    /// Riviz. She isn't there if she doesn't know the player's name.
    Ref<NPC> exploreFriend;
    /// While this one shows its Riviz, there is no other.
    Ref<ExploreFriendNightmarePostEntranceEnabler> postEnabler;

    bool ShouldDespawn() override;
};

/// Shows Riviz where she waits at the nightmare woods once she has come along before, or all of her quests are done.
class ExploreFriendNightmarePostEntranceEnabler : public DespawnIf {
    COMPONENT(ExploreFriendNightmarePostEntranceEnabler, DespawnIf)
public:
    Ref<NPC> exploreFriend;

    bool ShouldDespawn() override;
};

/// Removes Riviz' lines for the nightmare woods in the post-game, and if she comes along after MinecartDeckPile is smashed.
class ExploreFriendNightmareWoodsEnabler : public DespawnIf {
    COMPONENT(ExploreFriendNightmareWoodsEnabler, DespawnIf)
public:
    bool ShouldDespawn() override;
};
