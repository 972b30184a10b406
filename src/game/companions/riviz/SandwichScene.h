#pragma once

#include "game/characters/scenes/NpcScene.h"

/// A scene of Riviz during which the player may give her a sandwich, as long as `canGiveSandwich` is true.
class SandwichScene : public NpcScene {
    COMPONENT(SandwichScene, NpcScene)
public:
    bool canGiveSandwich = false;

    bool CanGiveItem(Ref<Item> item) override;
};
