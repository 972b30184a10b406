/*
 * A routine picks runDirection at intervals, and Frame pushes the body that way as long as
 * CanRunAround allows it. The pick mixes a pull towards one point with a random whim. That point
 * is home while outsideBounds is set, which the trigger callbacks keep up to date, and otherwise
 * the target.
 */
#include "game/enemies/behaviour/RunAroundEnemy.h"

#include "engine/animation/Animator.h"
#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "game/core/tools/RandomTools.h"

void RunAroundEnemy::Enabled() {
    Base::Enabled();
    // Before it has lost anybody, it has nowhere to go back to.
    if (lostTargetLastPosition == Vector3()) lostTargetLastPosition = Position();
    pickRunDirectionCoroutine = PickRunDirections();
}

void RunAroundEnemy::Disabled() {
    Base::Disabled();
    pickRunDirectionCoroutine.Stop();
}

void RunAroundEnemy::Frame() {
    Base::Frame();
    if (!myBody) return;
    // Scaled by the frame's length, so that the push over a second doesn't depend on the frame
    // rate. At 50 frames a second the factor is 50 * 0.02 = 1, and each frame pushes with runSpeed
    // itself.
    if (CanRunAround()) myBody->AddRelativeForce(runDirection * (runSpeed * RUN_SPEED_SCALE * Clock::FrameTime()));
    if (autoFlipXSprite && GetSpriteRenderer()) spriteRenderer->flipX = myBody->velocity.x > 0;
}

// Where to

Routine RunAroundEnemy::PickRunDirections() {
    for (;;) {
        PickRunDirection();
        co_await Seconds(runDirectionChangeFrequency);
    }
}

void RunAroundEnemy::PickRunDirection() {
    Vector3 point = GetCurrentTarget();
    float weight = runToTargetWeight;
    if (outsideBounds && naturalArea) {
        point = naturalArea->Position();
        weight = outsideBoundsTargetWeight;
    }
    // Drawn in a statement of its own: C++ doesn't fix the order in which arguments are evaluated,
    // so two draws in one call could swap x and y.
    const float x = RandomTools::RandomFloat(-1, 1);
    const Vector3 whim(x, RandomTools::RandomFloat(-1, 1));
    if (point == Vector3()) point = lostTargetLastPosition;
    const Vector3 way = point - Position();
    // Near the edge of the notice range the pull drowns the whim: with a range of 3 this starts at
    // a distance of 2, where it is 20 against at most 1 on each axis.
    if (stayWithinNoticeRange && way.Length() >= noticeRange - 1) weight = 10;
    // The way keeps its length, so a far point pulls harder than a near one. Way (1, 0), weight 1
    // and whim (-0.5, 0.5) give about (0.71, 0.71); weight 0 leaves the whim alone.
    runDirection = ((way * weight + whim) / 2).Normalized();
}

Vector3 RunAroundEnemy::GetCurrentTarget() { return target ? target->Position() : Vector3(); }

void RunAroundEnemy::TriggerEnter(Ref<Collider> other) {
    if (naturalArea && other == naturalArea) outsideBounds = false;
}

void RunAroundEnemy::TriggerLeave(Ref<Collider> other) {
    if (naturalArea && other == naturalArea) outsideBounds = true;
}

// Looking

void RunAroundEnemy::FacePoint(const Vector3& aPoint) { FaceDirection(DirectionOf(aPoint - Position())); }

void RunAroundEnemy::FaceDirection(Direction aDirection) {
    if (!anim) return;
    const Vector2 way = WayTo(aDirection);
    anim->SetFloat("xSpeed", way.x);
    anim->SetFloat("ySpeed", way.y);
}

REGISTER_COMPONENT(RunAroundEnemy, FIELDS(runSpeed, runDirectionChangeFrequency, runToTargetWeight, stayWithinNoticeRange, autoFlipXSprite, naturalArea,
                                          outsideBoundsTargetWeight))
