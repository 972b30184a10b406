#pragma once

#include "game/characters/scenes/NpcScene.h"

/// At times Riviz may be given a sandwich meanwhile.
class SandwichScene : public NpcScene {
    COMPONENT(SandwichScene, NpcScene)
public:
    bool canGiveSandwich = false;

    bool CanGiveItem(Ref<Item> item) override;
};
