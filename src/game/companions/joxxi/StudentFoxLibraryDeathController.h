#pragma once

#include "engine/core/Component.h"
#include "game/save/StoryValues.h"

class DisableContainer;
class PlayerAreaCheck;

/// When the player loses Joxxi in the library, by his death or at the door to the surreal world, saves it and lets her wait there.
class StudentFoxLibraryDeathController : public Component {
    COMPONENT(StudentFoxLibraryDeathController, Component)
public:
    static constexpr const StoryValue<bool>& playerKilledKey = Story::playerDiedInLibraryEscort;
    static constexpr const StoryValue<bool>& libraryBossKey = Story::playerAtLibraryBoss;
    static constexpr const StoryValue<bool>& lostStudentFoxAtSurreal = Story::lostStudentFoxAtSurreal;

    /// Joxxi as she waits.
    Ref<DisableContainer> postPlayerDeathStudentFoxScene;
    /// At the door to the surreal world.
    Ref<PlayerAreaCheck> surrealWarp;

    static bool ShouldUseController();
    static bool CanPlayStudentFoxScene();
    static bool IsPlayerAtLibraryBoss();
    static void SetPlayerAtLibraryBoss(bool isThere);
    void OnPlayerDeath();
    void OnWarpToSurreal();

    void FirstFrame() override;
};
