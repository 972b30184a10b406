#pragma once

#include "engine/core/Event.h"

class Animator;
class EdgeCollider;

/// One of Id's large hands: it comes into a scene, takes things, and leaves with them. Its animator knows "close" and "open".
///
/// Each operation calls `then` when it is done.
class IdHandController : public Component {
    COMPONENT(IdHandController, Component)
public:
    Ref<Object> hand;
    /// What the hand holds. It moves along until it is let go.
    Ref<Object> heldObject;
    Ref<Animator> handAnim;
    Ref<Collider> handCollider;
    Ref<EdgeCollider> armCollider;

    /// The hand's own.
    Ref<Animator> GetHandAnim();
    // Speeds are in units a second.
    Routine MoveToPoint(Vector3 aPoint, float aSpeed, Listener<> then);
    void MoveToTransform(Ref<Object> aTransform, float aSpeed, const Listener<>& then);
    /// Moves the hand back to where it came from. What it holds is gone then.
    void ExitArea(float speed, const Listener<>& then = {});
    void Grab(Ref<Object> anObject, const Listener<>& then);
    void Release(const Listener<>& then);
    Routine Pause(float time, Listener<> then);

    /// Where the hand came from.
    Vector3 GetOutside() const { return outside; }

    void FirstFrame() override;

private:
    Vector3 outside;
    void EnableColliders(bool enable);
};
