#pragma once

#include "game/world/scenery/RunSquirrel.h"

/// A squirrel that shows a new player the way: it runs ahead, waits for him, and runs on when he has passed it.
class TutorialSquirrel : public RunSquirrel {
    COMPONENT(TutorialSquirrel, RunSquirrel)
public:
    void Frame() override;
};
