#pragma once

#include "game/world/scenery/RunSquirrel.h"

/// Runs ahead, waits for the player, and runs on when he has passed it.
class TutorialSquirrel : public RunSquirrel {
    COMPONENT(TutorialSquirrel, RunSquirrel)
public:
    void Frame() override;
};
