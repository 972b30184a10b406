#pragma once

#include "game/characters/scenes/NpcScene.h"

/// The alley man thinks about a weapon shop: talking to him takes it from `Prank` to `Considered`. He isn't thinking about a shop.
class BackalleyDudeConsiderShopScene : public NpcScene {
    COMPONENT(BackalleyDudeConsiderShopScene, NpcScene)
public:
    NextPoint GetNextPoint(const std::string& point) override;
};
