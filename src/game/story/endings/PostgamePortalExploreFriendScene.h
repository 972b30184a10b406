#pragma once

#include "game/characters/scenes/NpcScene.h"

/// What Riviz says in the post-game when the portal has brought her back to the player. At its end she becomes his companion.
class PostgamePortalExploreFriendScene : public NpcScene {
    COMPONENT(PostgamePortalExploreFriendScene, NpcScene)
public:
    void EndScene() override;
};
