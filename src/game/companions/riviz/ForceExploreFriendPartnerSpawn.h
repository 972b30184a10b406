#pragma once

#include "game/world/ways/Warp.h"

/// Whoever arrives here has Riviz with him.
class ForceExploreFriendPartnerSpawn : public Warp {
    COMPONENT(ForceExploreFriendPartnerSpawn, Warp)
public:
    void SpawnPlayer() override;
};
