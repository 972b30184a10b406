#pragma once

#include "engine/core/Component.h"
#include "game/save/StoryValues.h"

class DisableContainer;
class PlayerAreaCheck;

/// The player loses Joxxi in the library by his death, at the door to the surreal world, or by leaving without her. Saves how,
/// and lets her wait there until she has got her book.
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
    /// The player has beaten the librarian before he has found Joxxi's book with her, and has lost her since.
    static bool StillLooksForBook();
    static bool IsPlayerAtLibraryBoss();
    static void SetPlayerAtLibraryBoss(bool isThere);
    void OnPlayerDeath();
    void OnWarpToSurreal();

    void FirstFrame() override;
};
