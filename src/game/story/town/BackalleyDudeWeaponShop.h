#pragma once

#include "game/characters/scenes/NpcScene.h"

/// The shop that isn't there is open.
class BackalleyDudeWeaponShop : public NpcScene {
    COMPONENT(BackalleyDudeWeaponShop, NpcScene)
public:
    NextPoint GetNextPoint(const std::string& point) override;
};
