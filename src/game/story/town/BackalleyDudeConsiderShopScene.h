#pragma once

#include "game/characters/scenes/NpcScene.h"

/// The alley man thinks about a weapon shop, and denies it. Talking to him takes the shop from `Prank` to `Considered`.
class BackalleyDudeConsiderShopScene : public NpcScene {
    COMPONENT(BackalleyDudeConsiderShopScene, NpcScene)
public:
    NextPoint GetNextPoint(const std::string& point) override;
};
