#pragma once

#include "game/characters/scenes/NpcScene.h"

/// He isn't thinking about a shop.
class BackalleyDudeConsiderShopScene : public NpcScene {
    COMPONENT(BackalleyDudeConsiderShopScene, NpcScene)
public:
    NextPoint GetNextPoint(const std::string& point) override;
};
