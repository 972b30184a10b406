#pragma once

#include "engine/core/Component.h"
#include "engine/maths/Box.h"

class Body;
class Shape;
struct Matrix;
struct PlacedCollider;

/// A shape that touches others. It belongs to the nearest Body on its object or above; without one it stands still for
/// the simulation and moves with its object. All values may change at any time; a pair is only reported
/// anew when it becomes solid or a trigger.
///
/// A trigger that is switched off with others inside hears nothing meanwhile. They never left: once it is back it is told
/// of those who are gone by then and of those who are new. The others are told of an end and a beginning.
class Collider : public Component {
    COMPONENT(Collider, Component)
public:
    /// A trigger notices others and lets them through.
    bool isTrigger = false;
    Vector2 offset;

    Ref<Body> GetBody() const;
    /// The upright box around the shape in the scene, with unlimited depth. Right at any time, also on inactive objects
    /// and straight after a change.
    Box Bounds() const;
    /// These look at the shape itself, as it is now.
    bool Contains(Vector2 point) const;
    /// A point inside comes back as it is.
    Vector2 ClosestPoint(Vector2 point) const;
    bool Overlaps(Ref<Collider> other) const;

    void Enabled() override;
    void Disabled() override;
    void Destroyed() override;

protected:
    /// Adds what this covers to the shape, placed through the pose.
    virtual void Cover(Shape& shape, const Matrix& pose) const = 0;
    /// A number made from all values that Cover uses: another number means another form.
    virtual uint64_t FormNumber() const = 0;
    static uint64_t Mix(uint64_t number, Vector2 value);

private:
    friend class Simulation;
    friend class Space;

    uint32_t Age() const { return number; }
    Shape ShapeNow() const;

    /// Stays while the collider is switched off.
    PlacedCollider* placed = nullptr;
    bool isPlaced = false;
    /// Place among those that wait to be placed.
    uint32_t waitingPlace = 0;
};
