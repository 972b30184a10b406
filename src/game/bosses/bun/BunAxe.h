#pragma once

#include <string>

#include "engine/core/Component.h"

class Animator;
class TutorialBun;

/// Floats beside Rodazu instead of lying in her hands. Its child "HoverContainer" is what bobs.
class BunAxe : public Component {
    COMPONENT(BunAxe, Component)
public:
    bool isHovering = true;
    float hoverHeight = 0.65f;
    float hoverAmount = 0.2f;
    /// Times a second.
    float hoverSpeed = 0.4f;
    /// The height that it is moving to.
    float currentFloatHeight = 0;
    /// In times up and down.
    float hoverTime = 0;
    float currentHoverSpeed = 0;
    Ref<Object> hoverContainer;
    Ref<Animator> animator;
    Ref<TutorialBun> bun;
    bool followBun = false;
    float followBunSpeed = 15;
    /// Seconds.
    float followBunSmooth = 0.4f;
    Vector3 currentVelocity;

    virtual bool IsHovering() { return isHovering; }
    void Hover();
    void TrackToPoint(const Vector3& pos, float trackSpeed, float smooth);
    /// One unit from her, on the side where it is.
    Vector3 GetBunTrackPosition();
    void SetBun(Ref<TutorialBun> aBun) { bun = aBun; }
    void SetFollowBun(bool follow) { followBun = follow; }
    void TriggerAnim(const std::string& aTrigger);
    Ref<Animator> Anim() const { return animator; }

    void FirstFrame() override;
    void Frame() override;
};
