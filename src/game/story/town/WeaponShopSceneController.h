#pragma once

#include "engine/core/Component.h"
#include "game/save/StoryValues.h"

/// How far the back alley's weapon shop has come: from a prank to a place that sells things. Each time the alley is entered,
/// it shows the stage that is due.
class WeaponShopSceneController : public Component {
    COMPONENT(WeaponShopSceneController, Component)
public:
    // Time periods from one step to the next.
    static constexpr int timeUntilConsiderShop = 0;
    static constexpr int timeUntilBuildingShop = 1;
    static constexpr int timeUntilFinishedShop = 1;
    static constexpr const char* TIME_KEY = "WeaponShopLastSceneTime";

    // What stands there at each stage.
    Ref<Object> tunnelPrank;
    Ref<Object> consideringShop;
    Ref<Object> buildingShop;
    Ref<Object> finishedShop;

    static WeaponShop GetProgress() { return Story::weaponShop; }
    static void SetProgress(WeaponShop progress) { Story::weaponShop = progress; }
    static void SaveTimePeriod();
    /// Time periods since SaveTimePeriod was last called; negative if it never was.
    static int GetTimeDifference();
    static bool ShopAvailable();

    void Created() override;

private:
    Ref<Object> FindStage() const;
};
