#pragma once

#include "game/characters/scenes/NpcScene.h"

/// Joxxi has seen the player die, and sees him again.
class StudentFoxLibraryDeathScene : public NpcScene {
    COMPONENT(StudentFoxLibraryDeathScene, NpcScene)
public:
    /// Goes once she follows again.
    Ref<Object> sceneTrigger;

    void PerformCustomAction(const std::string& anAction) override;
};
