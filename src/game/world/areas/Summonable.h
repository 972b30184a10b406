#pragma once

#include "game/world/conditions/DisableContainer.h"

/// Holds the helpers of a boss: they are nowhere to be seen until he calls them by Summon.
class Summonable : public DisableContainer {
    COMPONENT(Summonable, DisableContainer)
public:
    /// Appears over each of them as they come. Unset: the game's usual puff.
    Ref<Object> summonPoofPrefab;

    void Summon();
    /// Kills the enemies and removes their shots.
    void DeSummon();

    void FirstFrame() override;
};
