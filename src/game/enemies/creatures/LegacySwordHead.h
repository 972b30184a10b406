#pragma once

#include "game/enemies/behaviour/Enemy.h"

class AnimationClip;

/// A head on a sword. It wakes up, leaps to where the player stood, and stabs there.
class LegacySwordHead : public Enemy {
    COMPONENT(LegacySwordHead, Enemy)
public:
    /// It wakes up the short way.
    bool fastInit = false;
    /// Units a frame.
    float jumpSpeed = 0.3f;
    /// So close to its aim it stabs.
    float slashRange = 1.5f;
    /// It leaps on for so long while it stabs.
    float slashAnimMoveTime = 0.05f;
    TimedState isAttacking;
    TimedState isLeaping;
    TimedState canSlash;
    bool startedFighting = false;
    TimedState inInitAnimation;
    // They tell how long waking up and stabbing take.
    Ref<AnimationClip> initAnim;
    Ref<AnimationClip> fastInitAnim;
    Ref<AnimationClip> slashAnim;
    /// Where the player stood when it leapt.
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
