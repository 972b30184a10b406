#pragma once

#include "game/characters/scenes/NpcScene.h"

/// What Riviz says on the travelling merchant's couch after the night in his house. She had a plan for all this.
class TravelingMerchantPostHouseRivizScene : public NpcScene {
    COMPONENT(TravelingMerchantPostHouseRivizScene, NpcScene)
public:
    std::string neverMetDialogKey;
    std::string metButNoPlanDialogKey;
    std::string talkedAboutArmorKey;

    void StartScene() override;
    NextPoint GetNextPoint(const std::string& point) override;
};
