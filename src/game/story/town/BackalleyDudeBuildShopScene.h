#pragma once

#include "game/characters/scenes/NpcScene.h"

/// The alley man builds his weapon shop: talking to him takes it from `Considered` to `Built`. Those aren't planks.
class BackalleyDudeBuildShopScene : public NpcScene {
    COMPONENT(BackalleyDudeBuildShopScene, NpcScene)
public:
    NextPoint GetNextPoint(const std::string& point) override;
};
