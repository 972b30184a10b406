#pragma once

#include "game/companions/joxxi/StudentFoxPlaygroundPostScene.h"

/// The player has been knocked out in the fight for Joxxi's toy fort. He wakes beside her, and she joins him all the same.
class StudentFoxPlaygroundPostLooseScene : public StudentFoxPlaygroundPostScene {
    COMPONENT(StudentFoxPlaygroundPostLooseScene, StudentFoxPlaygroundPostScene)
public:
    void EndScene() override;
};
