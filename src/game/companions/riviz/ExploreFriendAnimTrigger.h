#pragma once

#include "game/characters/npc/NPCAnimationTrigger.h"

class ExploreFriend;

/// Stands where Riviz' animator does, for those of her clips that carry her picture away from her.
class ExploreFriendAnimTrigger : public NPCAnimationTrigger {
    COMPONENT(ExploreFriendAnimTrigger, NPCAnimationTrigger)
public:
    Ref<ExploreFriend> exploreFriend;

    /// She is where her picture ended.
    void MoveToAnimLocation();
    void Created() override;
};
