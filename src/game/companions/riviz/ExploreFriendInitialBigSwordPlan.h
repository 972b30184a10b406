#pragma once

#include "game/characters/scenes/NpcScene.h"

/// Riviz tells what she has in mind, and the three things that it lacks.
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
