#pragma once

#include "game/characters/npc/NPCAnimationTrigger.h"

class ExploreFriend;

/// Lies on the object of Riviz' animator, so that her clips can call it. Some of them carry her picture away from her.
class ExploreFriendAnimTrigger : public NPCAnimationTrigger {
    COMPONENT(ExploreFriendAnimTrigger, NPCAnimationTrigger)
public:
    Ref<ExploreFriend> exploreFriend;

    /// Puts her where her picture has ended.
    void MoveToAnimLocation();
    void Created() override;
};
