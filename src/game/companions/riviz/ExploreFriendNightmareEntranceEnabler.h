#pragma once

#include "game/world/conditions/DespawnIf.h"

class ExploreFriendNightmarePostEntranceEnabler;
class NPC;

/// Riviz waits at the nightmare woods and offers to come along.
class ExploreFriendNightmareEntranceEnabler : public DespawnIf {
    COMPONENT(ExploreFriendNightmareEntranceEnabler, DespawnIf)
public:
    /// Who has to know the player's name by now.
    Ref<NPC> exploreFriend;
    Ref<ExploreFriendNightmarePostEntranceEnabler> postEnabler;

    bool IsTrue() override;
};

/// She waits there again, or for the first time after all of her quests.
class ExploreFriendNightmarePostEntranceEnabler : public DespawnIf {
    COMPONENT(ExploreFriendNightmarePostEntranceEnabler, DespawnIf)
public:
    Ref<NPC> exploreFriend;

    bool ShouldDespawn() const;
    bool IsTrue() override { return ShouldDespawn(); }
};

/// What stands in the woods for her.
class ExploreFriendNightmareWoodsEnabler : public DespawnIf {
    COMPONENT(ExploreFriendNightmareWoodsEnabler, DespawnIf)
public:
    bool IsTrue() override;
};
