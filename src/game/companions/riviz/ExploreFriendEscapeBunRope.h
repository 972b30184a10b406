#pragma once

#include "game/characters/scenes/NpcScene.h"

/// Riviz has got out of Rodazu's rope, and comes along.
class ExploreFriendEscapeBunRope : public NpcScene {
    COMPONENT(ExploreFriendEscapeBunRope, NpcScene)
public:
    void EndScene() override;
};
