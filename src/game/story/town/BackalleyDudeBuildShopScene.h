#pragma once

#include "game/characters/scenes/NpcScene.h"

/// The alley man builds his weapon shop, and denies it. Talking to him takes the shop from `Considered` to `Built`.
class BackalleyDudeBuildShopScene : public NpcScene {
    COMPONENT(BackalleyDudeBuildShopScene, NpcScene)
public:
    NextPoint GetNextPoint(const std::string& point) override;
};
