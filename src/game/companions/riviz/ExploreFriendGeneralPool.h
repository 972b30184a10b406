#pragma once

#include "game/characters/scenes/NpcOptionPool.h"

/// What one may ask Riviz in town.
class ExploreFriendGeneralPool : public NpcOptionPoolStatic {
    COMPONENT(ExploreFriendGeneralPool, NpcOptionPoolStatic)
};

/// What one may ask Riviz about her plan.
class ExploreFriendBigSwordPlanPool : public NpcOptionPoolStatic {
    COMPONENT(ExploreFriendBigSwordPlanPool, NpcOptionPoolStatic)
};
