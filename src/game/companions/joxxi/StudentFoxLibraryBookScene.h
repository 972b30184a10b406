#pragma once

#include "game/characters/scenes/NpcScene.h"

class DisableContainer;
class StudentFoxLibraryBoundsController;

/// In the library with the player, Joxxi finds the book that she was looking for. It tells of a machine that she will show him.
class StudentFoxLibraryBookScene : public NpcScene {
    COMPONENT(StudentFoxLibraryBookScene, NpcScene)
public:
    Ref<Animator> shelfBookAnimator;
    /// What she says if the player has promised to bring her back to the door and goes on all the same.
    Ref<DisableContainer> delveDeeperScene;
    Ref<StudentFoxLibraryBoundsController> boundsController;

    /// Her animation calls it.
    void StartMovingBook();

    void StartScene() override;
    NextPoint GetNextPoint(const std::string& point) override;
    void PerformCustomAction(const std::string& anAction) override;
    void AuthoringDefaults() override;

private:
    void ClearEnemies();
    void FindBook();
};
