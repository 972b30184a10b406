#pragma once

#include "game/characters/scenes/NpcScene.h"

/// In the library, Joxxi meets the player again, whom she has seen die there, and follows him as before.
class StudentFoxLibraryDeathScene : public NpcScene {
    COMPONENT(StudentFoxLibraryDeathScene, NpcScene)
public:
    /// The area that starts the scene. It is removed once she follows again.
    Ref<Object> sceneTrigger;

    void PerformCustomAction(const std::string& anAction) override;
};
