#pragma once

#include "game/characters/scenes/NpcScene.h"

/// Rodazu has tied Riviz up during their fight. Once Rodazu is beaten, the player talks to Riviz, who comes along again.
class ExploreFriendEscapeBunRope : public NpcScene {
    COMPONENT(ExploreFriendEscapeBunRope, NpcScene)
public:
    void EndScene() override;
};
