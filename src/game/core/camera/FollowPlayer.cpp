/*
 * Works out in each late frame where the object belongs, between the target's place and its own
 * starting place, and glides there. Origin gives the starting place, shifted by the movements of
 * the parents, and Aim blends it with the target's. Both rely on what RememberStart has kept, so
 * that has to run before the first Follow.
 */
#include "game/core/camera/FollowPlayer.h"

#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/graphics/PixelPerfect.h"

namespace {

/// How far a parent has moved within its own since the start.
Vector3 MovementOf(const Ref<Object>& parent, const Vector3& start) { return parent ? parent->LocalPosition() - start : Vector3(); }

Ref<Object> ParentOf(const Ref<Object>& object) { return object ? object->Parent() : nullptr; }
}

// Runs once, from FirstFrame or JumpInstantly, whichever comes first. A second run would take a
// place already moved for the start.
void FollowPlayer::RememberStart() {
    if (std::exchange(isStarted, true)) return;
    if (!target) ResetTarget();
    picture = object->GetBelow<PixelPerfect>();
    startSpeed = speed;
    startMaxSpeed = maxSpeed;
    startSmoothness = smoothness;

    const Ref<Object> parent = object->Parent(), second = ParentOf(parent), third = ParentOf(second);
    targetPos = Position();
    // The height is the target's and not the object's own, so that Aim can tell how far the target
    // has risen or sunk since.
    origPos = {targetPos.x, targetPos.y, target ? target->Position().z : 0};
    if (parent) parentOrigPos = parent->LocalPosition();
    if (second) parentsParentOrigPos = second->LocalPosition();
    if (third) parent3OrigPos = third->LocalPosition();
}

void FollowPlayer::ResetTarget() { target = Object::FindByTag("Player"); }

void FollowPlayer::ResetSpeeds() {
    speed = startSpeed;
    maxSpeed = startMaxSpeed;
    smoothness = startSmoothness;
}

void FollowPlayer::JumpInstantly() {
    // Spawn points place the player before anything has had its first frame.
    RememberStart();
    Follow(true);
}

void FollowPlayer::LateFrame() { Follow(false); }

void FollowPlayer::Follow(bool instantly) {
    if (!target) return;
    if (picture) picture->followed = target;
    if (absoluteFollow) return SetPosition(Vector2(target->Position()));

    const Vector3 origin = Origin();
    const Vector2 aim = Aim(origin);
    targetPos = Vector3(freezeX ? origin.x : aim.x, freezeY ? origin.y : aim.y, Position().z) + offset;
    if (instantly) {
        // Speed left over from an earlier glide would otherwise go into the next call of Smooth
        // and push the object off its place.
        currentSpeed = {};
        SetPosition(targetPos);
    } else {
        SetPosition(Smooth(Position(), targetPos, currentSpeed, smoothness, maxSpeed, Clock::FrameTime()));
    }
}

// Each movement is measured within the next parent up, so the three can be added without counting
// one twice. The object has to keep the parents it started with, as the remembered places belong
// to them.
Vector3 FollowPlayer::Origin() const {
    Vector3 origin = origPos;
    const Ref<Object> parent = object->Parent(), second = ParentOf(parent);
    if (moveWithParent) origin += MovementOf(parent, parentOrigPos);
    if (moveWithParentsParent) origin += MovementOf(second, parentsParentOrigPos);
    if (moveWithParent3) origin += MovementOf(ParentOf(second), parent3OrigPos);
    return origin;
}

// With the origin at x 0, the target at x 10 and `paralax` at 0.8, the aim is x 2. If the heights
// are equal, a `maxParalaxDistance` of 1 then cuts it to x 1.
Vector2 FollowPlayer::Aim(const Vector3& origin) const {
    const Vector3 place = target->Position();
    const Vector2 aim = BlendUnclamped(Vector2(place), Vector2(origin), paralax);
    if (!clampParalaxDistance) return aim;
    const Vector2 way = aim - Vector2(origin);
    const float length = Vector3(way, (1 - paralax) * (place.z - origin.z)).Length();
    return length > maxParalaxDistance ? Vector2(origin) + way * (maxParalaxDistance / length) : aim;
}

REGISTER_COMPONENT(FollowPlayer,
                   FIELDS(absoluteFollow, target, offset, speed, maxSpeed, smoothness, paralax, clampParalaxDistance, maxParalaxDistance, moveWithParent,
                          moveWithParentsParent, moveWithParent3, freezeX, freezeY),
                   OPERATIONS(ResetTarget, JumpInstantly, ResetSpeeds))
