#pragma once

#include "game/characters/scenes/NpcScene.h"

class Warp;

/// Joxxi sits in the keeper's chair, keeps the lamp, and sells what makes swords better. Asked to come along, she climbs out.
class StudentFoxLighthouseKeeperScene : public NpcScene {
    COMPONENT(StudentFoxLighthouseKeeperScene, NpcScene)
public:
    Ref<Object> jumpDownTransform;
    /// Who leaves by it before she is down finds her outside.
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
