#pragma once

#include "game/characters/scenes/NpcScene.h"

/// Riviz has fallen down beside what the beast guarded.
class ExploreFriendPostSurrealFightScene : public NpcScene {
    COMPONENT(ExploreFriendPostSurrealFightScene, NpcScene)
public:
    /// The player has picked up the key.
    void CollectKey();

private:
    Routine SayKeyLine();
};
