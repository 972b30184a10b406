#pragma once

#include "game/characters/scenes/NpcScene.h"

/// Somebody finds it funny.
class StudentFoxMachine2ScenePost : public NpcScene {
    COMPONENT(StudentFoxMachine2ScenePost, NpcScene)
public:
    NextPoint GetNextPoint(const std::string&) override { return {"machineSecondScene2PostLaugh"}; }
};
