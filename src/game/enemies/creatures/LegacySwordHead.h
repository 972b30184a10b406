#pragma once

#include "game/enemies/behaviour/Enemy.h"

class AnimationClip;

/// An enemy that is a head on a sword: it wakes up when it notices the player, leaps to where he stood, and stabs there.
class LegacySwordHead : public Enemy {
    COMPONENT(LegacySwordHead, Enemy)
public:
    /// The sword wakes up the short way.
    bool fastInit = false;
    /// Units a frame.
    float jumpSpeed = 0.3f;
    /// So close to its aim the sword stabs.
    float slashRange = 1.5f;
    /// Seconds for which the sword still leaps on while it stabs.
    float slashAnimMoveTime = 0.05f;
    TimedState isAttacking;
    TimedState isLeaping;
    TimedState canSlash;
    bool startedFighting = false;
    TimedState inInitAnimation;
    // These clips tell how long waking up and stabbing take.
    Ref<AnimationClip> initAnim;
    Ref<AnimationClip> fastInitAnim;
    Ref<AnimationClip> slashAnim;
    /// Where the player stood when the sword leapt.
    Vector3 slashTarget;

    virtual bool CanAttack() { return !isAttacking; }

    void FirstFrame() override;
    void Frame() override;
    void Disabled() override;
    void AuthoringDefaults() override;

private:
    void WakeUp();
    void Leap();
    void Stab();
};
