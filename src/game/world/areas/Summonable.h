#pragma once

#include "game/world/conditions/DisableContainer.h"

/// Enemies who are nowhere to be seen until a boss calls them.
class Summonable : public DisableContainer {
    COMPONENT(Summonable, DisableContainer)
public:
    /// Unset: the game's usual puff.
    Ref<Object> summonPoofPrefab;

    void Summon();
    /// The enemies die and their shots go.
    void DeSummon();

    void FirstFrame() override;
};
