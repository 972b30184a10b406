#pragma once

#include "game/characters/scenes/NpcScene.h"

/// In the machine cave, Joxxi shows the player a machine that is said to take people home, and asks until he wants it mended.
class StudentFoxMachineScene1 : public NpcScene {
    COMPONENT(StudentFoxMachineScene1, NpcScene)
public:
    NextPoint GetNextPoint(const std::string& point) override;
    void AuthoringDefaults() override;
    void InitializeScene() override;
};
