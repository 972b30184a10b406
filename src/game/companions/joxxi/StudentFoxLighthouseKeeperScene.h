#pragma once

#include "game/characters/scenes/NpcScene.h"

class Warp;

/// As the mayor, Joxxi sits in Gramps' chair and sells what makes swords better. In the post-game the player can take her along.
class StudentFoxLighthouseKeeperScene : public NpcScene {
    COMPONENT(StudentFoxLighthouseKeeperScene, NpcScene)
public:
    /// Where she stands when she has climbed out.
    Ref<Object> jumpDownTransform;
    /// The way out. A player who leaves before she is down finds her outside.
    Ref<Warp> exteriorWarp;
    Ref<Object> lighthouseExitPosition;
    bool becomePartnerOnce = true;

    /// The chair is empty from now on.
    void RemoveJoxxiFromChair();
    void GainPartner();
    void BecomePartner();

    void SayDialogOnSceneStart(bool isAsynch) override;
    NextPoint GetNextPoint(const std::string& point) override;
    void PerformCustomAction(const std::string& anAction) override;
    void AuthoringDefaults() override;

    void FirstFrame() override;

private:
    NextPoint Answer(int answer);
    void FollowOutside();
};
