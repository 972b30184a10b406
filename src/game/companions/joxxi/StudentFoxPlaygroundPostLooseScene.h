#pragma once

#include "game/companions/joxxi/StudentFoxPlaygroundPostScene.h"

/// The player has been knocked out, and wakes beside her.
class StudentFoxPlaygroundPostLooseScene : public StudentFoxPlaygroundPostScene {
    COMPONENT(StudentFoxPlaygroundPostLooseScene, StudentFoxPlaygroundPostScene)
public:
    void EndScene() override;
};
