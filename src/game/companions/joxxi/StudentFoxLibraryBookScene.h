#pragma once

#include "game/characters/scenes/NpcScene.h"

class DisableContainer;
class StudentFoxLibraryBoundsController;

/// Joxxi finds the book they were looking for. From here on she has something to show.
class StudentFoxLibraryBookScene : public NpcScene {
    COMPONENT(StudentFoxLibraryBookScene, NpcScene)
public:
    Ref<Animator> shelfBookAnimator;
    /// What she says to him who promised to bring her back and goes on all the same.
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
