#pragma once

#include "game/characters/scenes/NpcScene.h"

/// In the library, Joxxi meets the player again, who has lost her there, and follows him as before.
class StudentFoxLibraryDeathScene : public NpcScene {
    COMPONENT(StudentFoxLibraryDeathScene, NpcScene)
public:
    /// The area that starts the scene. It is removed once she follows again.
    Ref<Object> sceneTrigger;

    void StartScene() override;
    void PerformCustomAction(const std::string& anAction) override;
};
