#pragma once

#include "game/world/ways/Warp.h"

/// A player who arrives at this warp has Riviz with him, whether she came along or not.
class ForceExploreFriendPartnerSpawn : public Warp {
    COMPONENT(ForceExploreFriendPartnerSpawn, Warp)
public:
    void SpawnPlayer() override;
};
