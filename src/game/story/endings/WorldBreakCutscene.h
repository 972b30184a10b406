#pragma once

#include <string>

#include "game/story/endings/Cutscene.h"

/// The island breaks, and the save with it: from now on the player lives in its pieces.
class WorldBreakCutscene : public Cutscene {
    COMPONENT(WorldBreakCutscene, Cutscene)
public:
    /// Seconds: as long as it takes to break.
    float waitBeforeTextStart = 15;
    std::string nextSceneName;
    std::string aliceFlashbackScene;

    /// Whether the player has earned Alice's memory: through Rodazu's tape, or by waking from every nightmare.
    static bool ShouldShowAliceScene();
    bool SystemShouldShowAliceScene() { return ShouldShowAliceScene(); }
    void Continue();

    void FirstFrame() override;
};
