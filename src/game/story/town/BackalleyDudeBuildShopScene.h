#pragma once

#include "game/characters/scenes/NpcScene.h"

/// Those aren't planks.
class BackalleyDudeBuildShopScene : public NpcScene {
    COMPONENT(BackalleyDudeBuildShopScene, NpcScene)
public:
    NextPoint GetNextPoint(const std::string& point) override;
};
