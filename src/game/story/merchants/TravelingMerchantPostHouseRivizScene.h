#pragma once

#include "game/characters/scenes/NpcScene.h"

/// Riviz on the merchant's couch, who had a plan for all this.
class TravelingMerchantPostHouseRivizScene : public NpcScene {
    COMPONENT(TravelingMerchantPostHouseRivizScene, NpcScene)
public:
    std::string neverMetDialogKey;
    std::string metButNoPlanDialogKey;
    std::string talkedAboutArmorKey;

    void StartScene() override;
    NextPoint GetNextPoint(const std::string& point) override;
};
