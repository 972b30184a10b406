#pragma once

#include <string>

#include "game/story/endings/Cutscene.h"

/// After the sad machine's fight: shows how the island breaks, and saves that. Then the player lives through Alice's memory if he
/// has earned it, or else comes to the broken world at once.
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
