#pragma once

#include "engine/core/Component.h"

class WorldBreakCutscene : public Component {
    COMPONENT(WorldBreakCutscene, Component)
public:
    /// Whether the player has earned Alice's memory: through Rodazu's tape, or by waking from every nightmare.
    static bool ShouldShowAliceScene();
};
