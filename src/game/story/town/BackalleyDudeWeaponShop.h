#pragma once

#include "game/characters/scenes/NpcScene.h"

/// The alley man sells in his finished weapon shop; the first talk there takes it to `Finished`. The shop that isn't there is open.
class BackalleyDudeWeaponShop : public NpcScene {
    COMPONENT(BackalleyDudeWeaponShop, NpcScene)
public:
    NextPoint GetNextPoint(const std::string& point) override;
};
