#pragma once

#include "engine/core/Component.h"

class PixelPerfect;

/// Moves its object smoothly after the player, or another target: the camera's rig does so fully, scenery that lies far
/// away only in part.
class FollowPlayer : public Component {
    COMPONENT(FollowPlayer, Component)
public:
    /// Copies the target's place exactly.
    bool absoluteFollow = false;
    /// The player, unless another one is given.
    Ref<Object> target;
    Vector3 offset;
    float speed = 5;
    /// Units a second.
    float maxSpeed = 100;
    /// Seconds that it takes to catch up.
    float smoothness = 0.3f;
    /// 0 follows all the way, 1 stays where it was placed.
    float paralax = 0;
    bool clampParalaxDistance = false;
    float maxParalaxDistance = 1;
    // For an object whose parents move by themselves: it goes along with the nearest, the next or the third one.
    bool moveWithParent = false;
    bool moveWithParentsParent = false;
    bool moveWithParent3 = false;
    bool freezeX = false;
    bool freezeY = false;

    /// The place aimed at in this frame.
    Vector3 targetPos;
    Vector3 currentSpeed;
    // As they were at the start.
    float startSpeed = 5;
    float startMaxSpeed = 100;
    float startSmoothness = 0.3f;
    Vector3 origPos;
    Vector3 parentOrigPos;
    Vector3 parentsParentOrigPos;
    Vector3 parent3OrigPos;

    void ChangeTarget(Ref<Object> aTarget) { target = aTarget; }
    void ResetTarget();
    /// Goes to the target at once instead of moving there.
    void JumpInstantly();
    void ResetSpeeds();

    void FirstFrame() override { RememberStart(); }
    void LateFrame() override;

private:
    bool isStarted = false;
    /// That of the camera in this rig; unset on anything else.
    Ref<PixelPerfect> picture;
    void RememberStart();
    void Follow(bool instantly);
    Vector3 Origin() const;
    Vector2 Aim(const Vector3& origin) const;
};
