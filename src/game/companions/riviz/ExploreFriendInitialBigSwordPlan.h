#pragma once

#include "game/characters/scenes/NpcScene.h"

/// At the big sword, Riviz tells what she has in mind.
class ExploreFriendInitialBigSwordPlan : public NpcScene {
    COMPONENT(ExploreFriendInitialBigSwordPlan, NpcScene)
public:
    static constexpr const char* TalkedAboutMapsKey = "RivizTalkedAboutMaps";

    static bool TalkedAbout(const std::string& aSubject);
};
