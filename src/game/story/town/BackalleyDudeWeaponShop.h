#pragma once

#include "game/characters/scenes/NpcScene.h"

/// The alley man sells in his finished weapon shop. The first talk there takes the shop to `Finished`.
class BackalleyDudeWeaponShop : public NpcScene {
    COMPONENT(BackalleyDudeWeaponShop, NpcScene)
public:
    NextPoint GetNextPoint(const std::string& point) override;
};
