/*
 * Joins two movements that don't disturb each other: Hover() bobs the child container, while
 * TrackToPoint() moves the whole axe after a point.
 */
#include "game/bosses/bun/BunAxe.h"

#include "engine/animation/Animator.h"
#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/maths/Maths.h"
#include "game/companions/rodazu/TutorialBun.h"

void BunAxe::FirstFrame() {
    hoverContainer = object->Child("HoverContainer");
    animator = Get<Animator>();
}

void BunAxe::Frame() {
    Hover();
    if (followBun && bun) TrackToPoint(GetBunTrackPosition(), followBunSpeed, followBunSmooth);
}

// A little behind her, or its blades would cover the faces of those who stand beside her.
Vector3 BunAxe::GetBunTrackPosition() { return bun->Position() + Vector3(Position().x < bun->Position().x ? -0.8f : 0.8f, 0.6f); }

// currentVelocity is kept from frame to frame, also when the point changes, so the axe swings
// round to a new target without a jerk.
void BunAxe::TrackToPoint(const Vector3& pos, float trackSpeed, float smooth) {
    SetPosition(Smooth(Position(), pos, currentVelocity, smooth, trackSpeed, Clock::FrameTime()));
}

void BunAxe::TriggerAnim(const std::string& aTrigger) {
    // Before FirstFrame() there is no animator yet, and the trigger is dropped.
    if (animator) animator->SetTrigger(aTrigger);
}

REGISTER_COMPONENT(BunAxe, FIELDS(isHovering, hoverHeight, hoverAmount, hoverSpeed, followBun, followBunSpeed, followBunSmooth), OPERATIONS(TriggerAnim))
