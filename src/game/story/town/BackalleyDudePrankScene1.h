#pragma once

#include "game/characters/scenes/NpcScene.h"

/// The alley man talks about the wall with the painted tunnel (IdTunnelPrank), before and after the player has run into it.
class BackalleyDudePrankScene1 : public NpcScene {
    COMPONENT(BackalleyDudePrankScene1, NpcScene)
public:
    /// The trigger of the player's animator by which he gets up again.
    std::string playerRecoverTrigger = "returnToIdle";
    /// The player has only looked at the wall, and didn't run into it.
    bool prankAvoided = false;

    NextPoint GetNextPoint(const std::string& point) override;
    void PerformCustomAction(const std::string& anAction) override;

private:
    NextPoint TalkAboutNoPrank();
};
