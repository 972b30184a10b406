#pragma once

#include "game/characters/scenes/NpcScene.h"

class RamenChef;
class StudentFoxLighthouseKeeperScene;

/// After the sword head has left the ramen shop, Joxxi, now the mayor, sits in his place and tells the player where he is.
class StudentFoxSwordHeadLamentScene : public NpcScene {
    COMPONENT(StudentFoxSwordHeadLamentScene, NpcScene)
public:
    Ref<RamenChef> ramenChef;
    // Removed, because she sits in their place.
    Ref<Object> normalStool;
    Ref<Object> stoolStealArea;
    /// She has said it all, and is gone once the player is far away.
    bool canDisappear = false;
    bool repeatFirstDialog = true;
    /// Joxxi in the lighthouse. She is removed there, as she sits here. Unset: the first in the scene.
    Ref<StudentFoxLighthouseKeeperScene> mayorJoxxi;

    void SayDialogOnSceneStart(bool isAsynch) override;
    NextPoint GetNextPoint(const std::string& point) override;
    void PerformCustomAction(const std::string& anAction) override;

    void FirstFrame() override;
    void Frame() override;

private:
    Routine TakeSeat();
};
