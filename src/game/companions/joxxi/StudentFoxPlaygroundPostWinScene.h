#pragma once

#include "game/companions/joxxi/StudentFoxPlaygroundPostScene.h"

/// The player has won the fight for Joxxi's toy fort, which is broken now, and she joins him.
class StudentFoxPlaygroundPostWinScene : public StudentFoxPlaygroundPostScene {
    COMPONENT(StudentFoxPlaygroundPostWinScene, StudentFoxPlaygroundPostScene)
public:
    void EndScene() override;
};
