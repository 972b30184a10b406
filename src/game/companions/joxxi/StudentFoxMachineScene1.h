#pragma once

#include "game/characters/scenes/NpcScene.h"

/// Before the machine, Joxxi asks whether the player wants it mended.
class StudentFoxMachineScene1 : public NpcScene {
    COMPONENT(StudentFoxMachineScene1, NpcScene)
public:
    NextPoint GetNextPoint(const std::string& point) override;
    void AuthoringDefaults() override;
};
