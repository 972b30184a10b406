#pragma once

#include "game/companions/joxxi/StudentFoxPlaygroundPostScene.h"

/// The fort is broken.
class StudentFoxPlaygroundPostWinScene : public StudentFoxPlaygroundPostScene {
    COMPONENT(StudentFoxPlaygroundPostWinScene, StudentFoxPlaygroundPostScene)
public:
    void EndScene() override;
};
