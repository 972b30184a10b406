#pragma once

#include "game/characters/scenes/NpcScene.h"

/// In the fallen cave, Gramps laughs about what has happened, whenever he is asked.
class StudentFoxMachine2ScenePost : public NpcScene {
    COMPONENT(StudentFoxMachine2ScenePost, NpcScene)
public:
    NextPoint GetNextPoint(const std::string&) override { return {"machineSecondScene2PostLaugh"}; }
};
