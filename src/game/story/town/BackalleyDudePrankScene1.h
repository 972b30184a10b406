#pragma once

#include "game/characters/scenes/NpcScene.h"

/// He has never seen that wall, and would like to hear what it was like.
class BackalleyDudePrankScene1 : public NpcScene {
    COMPONENT(BackalleyDudePrankScene1, NpcScene)
public:
    /// Of the player's animator: he gets up.
    std::string playerRecoverTrigger = "returnToIdle";
    /// The player has only looked at the wall.
    bool prankAvoided = false;

    NextPoint GetNextPoint(const std::string& point) override;
    void PerformCustomAction(const std::string& anAction) override;

private:
    NextPoint TalkAboutNoPrank();
};
