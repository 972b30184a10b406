#pragma once

#include "game/characters/scenes/NpcScene.h"

class RamenChef;
class StudentFoxLighthouseKeeperScene;

/// The sword head has left the ramen shop, and Joxxi, who is the mayor, sits where he sat.
class StudentFoxSwordHeadLamentScene : public NpcScene {
    COMPONENT(StudentFoxSwordHeadLamentScene, NpcScene)
public:
    Ref<RamenChef> ramenChef;
    // She has taken their place.
    Ref<Object> normalStool;
    Ref<Object> stoolStealArea;
    /// Once the player is far away.
    bool canDisappear = false;
    bool repeatFirstDialog = true;
    /// She can't be in two places. Unset: the first in the scene.
    Ref<StudentFoxLighthouseKeeperScene> mayorJoxxi;

    void SayDialogOnSceneStart(bool isAsynch) override;
    NextPoint GetNextPoint(const std::string& point) override;
    void PerformCustomAction(const std::string& anAction) override;

    void FirstFrame() override;
    void Frame() override;

private:
    Routine TakeSeat();
};
