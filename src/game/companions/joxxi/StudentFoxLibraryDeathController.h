#pragma once

#include "engine/core/Component.h"

class DisableContainer;
class PlayerAreaCheck;

/// Who dies while Joxxi follows him through the library, or leaves it by the door upstairs, has lost her there. She waits for
/// him.
class StudentFoxLibraryDeathController : public Component {
    COMPONENT(StudentFoxLibraryDeathController, Component)
public:
    Ref<DisableContainer> postPlayerDeathStudentFoxScene;
    Ref<PlayerAreaCheck> surrealWarp;

    static bool ShouldUseController();
    static bool CanPlayStudentFoxScene();
    static bool IsPlayerAtLibraryBoss();
    static void SetPlayerAtLibraryBoss(bool isThere);
    void OnPlayerDeath();
    void OnWarpToSurreal();

    void FirstFrame() override;
};
