#pragma once

#include <string>

#include "engine/core/Component.h"
#include "game/bosses/Hovering.h"

class Animator;
class TutorialBun;

/// Rodazu's axe. It floats beside her instead of lying in her hands.
class BunAxe : public Component, public Hovering {
    COMPONENT(BunAxe, Component)
public:
    Ref<Animator> animator;
    Ref<TutorialBun> bun;
    bool followBun = false;
    float followBunSpeed = 15;
    /// Seconds.
    float followBunSmooth = 0.4f;
    Vector3 currentVelocity;

    void TrackToPoint(const Vector3& pos, float trackSpeed, float smooth);
    /// One unit from Rodazu, to the left or right as the axe is.
    Vector3 GetBunTrackPosition();
    void SetBun(Ref<TutorialBun> aBun) { bun = aBun; }
    void SetFollowBun(bool follow) { followBun = follow; }
    void TriggerAnim(const std::string& aTrigger);
    Ref<Animator> Anim() const { return animator; }

    void FirstFrame() override;
    void Frame() override;
};
