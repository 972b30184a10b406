#pragma once

#include "game/characters/scenes/NpcScene.h"

/// Riviz has come after the player. Once she has said so she walks with him.
class PostgamePortalExploreFriendScene : public NpcScene {
    COMPONENT(PostgamePortalExploreFriendScene, NpcScene)
public:
    void EndScene() override;
};
