#pragma once

#include "game/characters/scenes/NpcScene.h"

/// In town, Riviz tells the player her plan, and the three things that it lacks: light, armour and a map. These are her quests.
class ExploreFriendInitialBigSwordPlan : public NpcScene {
    COMPONENT(ExploreFriendInitialBigSwordPlan, NpcScene)
public:
    static constexpr const char* TalkedAboutDarkKey = "RivizTalkedAboutDark";
    static constexpr const char* TalkedAboutArmorKey = "RivizTalkedAboutArmor";
    static constexpr const char* TalkedAboutMapsKey = "RivizTalkedAboutMaps";

    static void SetTalkedAbout(const std::string& talkedAboutKey);
    static bool TalkedAbout(const std::string& aSubject);

    NextPoint GetNextPoint(const std::string& point) override;
};
