/*
 * Runs bodies and colliders through a Box2D world and brings the outcome back to their objects.
 * New bodies wait until PlaceNewBodies gives each a counterpart; colliders then join the
 * counterpart of their nearest body or get a static one of their own. Step pushes speeds, forces
 * and settings in, advances the world, reads back how far everything went and shows it. `shown`
 * and `shownRotation` tell who moved an object: when it no longer matches them, code did, so Show
 * leaves it alone and Follow takes the new place over.
 */
#include "engine/physics/Simulation.h"

#include <box2d/box2d.h>

#include <cmath>
#include <memory>
#include <utility>

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/core/MovedObjects.h"
#include "engine/core/SwapList.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Space.h"
#include "engine/physics/Touches.h"

namespace {

constexpr float Radians = b2_pi / 180;
constexpr float Friction = 0.4f;

// Build puts the collider's address into its fixtures, so a PlacedCollider must stay at that
// address until Demolish has destroyed them.
PlacedCollider& ColliderOf(b2Fixture* fixture) { return *reinterpret_cast<PlacedCollider*>(fixture->GetUserData().pointer); }

class ContactFilter : public b2ContactFilter {
    // Box2D asks when two fixtures come near and keeps the answer with the contact. After a change
    // of layer, Refilter has to make it ask again.
    bool ShouldCollide(b2Fixture* a, b2Fixture* b) override { return Touches::MayMeet(ColliderOf(a), ColliderOf(b)); }
};

class ContactListener : public b2ContactListener {
    // These run inside the world's step, while it is locked: nothing called from here may create
    // or destroy bodies or fixtures. EndContact also comes when a touching fixture is destroyed.
    void BeginContact(b2Contact* contact) override { Touches::Begin(ColliderOf(contact->GetFixtureA()), ColliderOf(contact->GetFixtureB())); }
    void EndContact(b2Contact* contact) override { Touches::End(ColliderOf(contact->GetFixtureA()), ColliderOf(contact->GetFixtureB())); }
    void PostSolve(b2Contact* contact, const b2ContactImpulse*) override {
        // The step is solved. What comes next looks for things that flew through each other, at great cost in a crowd;
        // those that touch and are slow are kept out of it. The contact counts again from the next step on.
        const auto isSlow = [](const b2Fixture* fixture) {
            // Compared as squares: a body moving at (3, 4) reaches 25 and is no longer slow.
            constexpr float Slow = 5;
            return fixture->GetBody()->GetLinearVelocity().LengthSquared() < Slow * Slow;
        };
        if (isSlow(contact->GetFixtureA()) && isSlow(contact->GetFixtureB())) contact->SetEnabled(false);
    }
};

struct World : b2World {
    World() : b2World({0, -9.81f}) {
        // With sleep, all that might wake a body would have to be watched: walls moved by code, layers, forces.
        SetAllowSleeping(false);
        SetContactFilter(&filter);
        SetContactListener(&listener);
        // A default definition is static and stands at the origin. This body carries no fixtures;
        // rails are fastened to it.
        const b2BodyDef standing;
        ground = CreateBody(&standing);
    }
    b2Body* ground;
    ContactFilter filter;
    ContactListener listener;
};

std::unique_ptr<World> world;
std::vector<Body*> waiting;
std::vector<PlacedBody*> placedBodies;

World& GetWorld() {
    if (!world) world = std::make_unique<World>();
    return *world;
}

/// What is left of a rotation in the plane.
Quaternion Flat(const Quaternion& rotation) { return rotation.x == 0 && rotation.y == 0 ? rotation : Quaternion::AboutZ(rotation.Angles().z); }

// To the last bit, as slow moves add up from tiny ones.
bool IsSame(Vector2 a, Vector2 b) { return a.x == b.x && a.y == b.y; }
bool IsSame(const Quaternion& a, const Quaternion& b) { return a.x == b.x && a.y == b.y && a.z == b.z && a.w == b.w; }

/// Within what rounding does to a part of a body that moves through the scene.
bool IsClose(const Matrix& a, const Matrix& b) {
    const auto isClose = [](Vector2 v, Vector2 w, float tolerance) { return (v - w).SquaredLength() < tolerance * tolerance; };
    // An axis that is off by 1e-5 shifts a point 100 units out by 1e-3, as much as the origin may
    // be off.
    return isClose(a.right, b.right, 1e-5f) && isClose(a.up, b.up, 1e-5f) && isClose(a.origin, b.origin, 1e-3f);
}

bool IsFinite(Vector2 v) { return std::isfinite(v.x) && std::isfinite(v.y); }

void RemoveRail(PlacedBody& placed) { world->DestroyJoint(std::exchange(placed.rail, nullptr)); }

b2BodyType TypeOf(const Body& body) {
    return body.kind == Body::Kind::Dynamic ? b2_dynamicBody : body.kind == Body::Kind::Kinematic ? b2_kinematicBody : b2_staticBody;
}
}

// Coming and going

void Simulation::Add(Body& body) { AddTo(waiting, &Body::waitingPlace, body); }

void Simulation::Remove(Body& body) {
    // Without `placed` the body is still in the waiting list, and Box2D knows nothing of it.
    if (!body.placed) return RemoveFrom(waiting, &Body::waitingPlace, body);
    // Emptied before the colliders are followed: Join asks their nearest body for `placed` and
    // must not be given this one again.
    PlacedBody* const placed = std::exchange(body.placed, nullptr);
    // Those that stay go to a body further up, or to none.
    Space::FollowAll(body.object->GetAllBelow<Collider>(true));
    while (!placed->colliders.empty()) Leave(*placed->colliders.back());
    // Comes after the last collider has left, since Demolish takes fixtures off this body. Box2D
    // destroys a rail together with it.
    world->DestroyBody(placed->simulated);
    RemoveFrom(placedBodies, &PlacedBody::place, *placed);
    delete placed;
}

// Pointers into the world, in placed bodies and colliders, are not cleared here, so those must be
// gone before. GetWorld makes a new world at the next need.
void Simulation::Reset() { world.reset(); }

void Simulation::PlaceNewBodies() {
    while (!waiting.empty()) {
        Body& body = *waiting.back();
        waiting.pop_back();
        Place(body);
    }
}

void Simulation::Place(Body& body) {
    body.placed = new PlacedBody{.body = body, .object = *body.object};
    PlacedBody& placed = *body.placed;
    AddTo(placedBodies, &PlacedBody::place, placed);
    b2BodyDef definition;
    definition.type = TypeOf(body);
    definition.fixedRotation = !body.canTurn;
    // Created at the origin; Follow below moves it to where its object stands.
    placed.simulated = GetWorld().CreateBody(&definition);
    placed.isDynamic = body.kind == Body::Kind::Dynamic;
    // It is shown nowhere yet, so its present place counts as set by code.
    placed.shown = {NAN, NAN};
    MovedObjects::Watch(placed.object);
    // NAN equals nothing, so this takes the object's position into `from`, `to` and `shown`. It
    // also works out `toBody`, which the colliders need when they join in the next line.
    Follow(placed);
    Space::FollowAll(body.object->GetAllBelow<Collider>(true));
}

// Colliders

bool Simulation::Join(PlacedCollider& collider) {
    // A body that still waits counts as none. Once it is placed, Place has its colliders followed
    // again and they join then.
    const Ref<Body> body = collider.collider.GetBody();
    PlacedBody* const placed = body ? body->placed : nullptr;
    if (placed == collider.body) return false;
    // Has to happen while `body` is still the old one, whose fixtures are destroyed. With none
    // left, the next Build makes them anew even if the form is the same.
    Leave(collider);
    collider.body = placed;
    if (placed) placed->colliders.push_back(&collider);
    return true;
}

void Simulation::Leave(PlacedCollider& collider) {
    Demolish(collider);
    if (collider.body) std::erase(collider.body->colliders, &collider);
    collider.body = nullptr;
}

void Simulation::Build(PlacedCollider& collider, bool hasNewForm) {
    if (collider.isTrigger) return Demolish(collider);
    const Matrix& pose = collider.object.World();
    // A collider that moves along with its body keeps this pose: with the body at x 10 and the
    // collider at 12 it is 2, and still 2 when both have moved by 5. So nothing is rebuilt for it,
    // while a wall without a body is rebuilt when it moves.
    const Matrix poseOnBody = collider.body ? collider.body->toBody * pose : pose;
    if (!hasNewForm && !collider.fixtures.empty() && IsClose(poseOnBody, collider.poseOnBody)) return;

    Demolish(collider);
    // Kept only when fixtures are made, so small shifts are measured from the last build and can't
    // creep past the tolerance unseen.
    collider.poseOnBody = poseOnBody;
    if (!collider.body) {
        const b2BodyDef standing;
        collider.ground = GetWorld().CreateBody(&standing);
    }
    // Density stays 0, so fixtures bring no mass of their own; SetMass works it out before the
    // next step.
    b2FixtureDef definition;
    // Colliders without a body, such as walls, have no friction: characters slide along them.
    definition.friction = collider.body ? Friction : 0;
    definition.userData.pointer = reinterpret_cast<uintptr_t>(&collider);
    Shape shape;
    collider.collider.Cover(shape, poseOnBody);
    shape.ForEachInBox2D(b2_polygonRadius, [&](const b2Shape& part) {
        definition.shape = &part;
        b2Body* const owner = collider.body ? collider.body->simulated : collider.ground;
        // Box2D copies the shape, so `part` need not outlast the call. One collider may end up
        // with several fixtures.
        collider.fixtures.push_back(owner->CreateFixture(&definition));
    });
    if (collider.body) collider.body->needsMass = true;
}

void Simulation::Demolish(PlacedCollider& collider) {
    // A body of its own takes its fixtures along. On a shared one they go one by one, and the mass
    // has to be spread anew over what remains. Calling this with nothing built is fine.
    if (collider.ground) {
        world->DestroyBody(collider.ground);
        collider.ground = nullptr;
    } else {
        for (b2Fixture* fixture : collider.fixtures) collider.body->simulated->DestroyFixture(fixture);
        if (collider.body) collider.body->needsMass = true;
    }
    collider.fixtures.clear();
}

void Simulation::Refilter(PlacedCollider& collider) {
    for (b2Fixture* fixture : collider.fixtures) fixture->Refilter();
}

bool Simulation::ReportsTouch(const PlacedCollider& a, const PlacedCollider& b) {
    // Box2D makes contacts only where at least one side is dynamic, and triggers have no fixtures
    // at all.
    return !a.isTrigger && !b.isTrigger && ((a.body && a.body->isDynamic) || (b.body && b.body->isDynamic));
}

// Objects to bodies

void Simulation::Follow(const Object& object) {
    const Ref<Body> body = object.Get<Body>();
    if (!body || !body->placed) return;
    PlacedBody& placed = *body->placed;
    Follow(placed);
    // On a change the colliders below are followed again, as each keeps its own `isHeard` and
    // looks for new neighbours when that changes.
    if (const bool isHeard = Life::HearsTouch(object); isHeard != placed.isHeard) {
        placed.isHeard = isHeard;
        Space::FollowAll(object.GetAllBelow<Collider>(true));
    }
}

void Simulation::Follow(PlacedBody& placed) {
    const Object& object = placed.object;
    const Vector3& position = object.LocalPosition();
    // With all three equal there is nothing to blend, so a place set by code is a jump and not a
    // glide.
    if (!IsSame(position, placed.shown)) placed.from = placed.to = placed.shown = position;
    if (!IsSame(object.LocalRotation(), placed.shownRotation)) {
        placed.rotation = placed.shownRotation = object.LocalRotation();
        placed.turned = 0;
    }
    const Matrix& pose = object.World();
    // The size is left out because Box2D bodies have none: a collider on an object twice as large
    // keeps that factor in its pose on the body.
    placed.toBody = Matrix::FromPose(pose.origin, Flat(object.Rotation()), {1, 1, 1}).Inverse();

    const Ref<Object> parent = object.Parent();
    const Vector2 place = parent ? parent->ToWorld(Vector3(placed.to, position.z)) : placed.to;
    const Quaternion turn = Flat(parent ? parent->Rotation() * placed.rotation : placed.rotation);
    b2Rot rotation;
    // Sine and cosine of the full angle from a quaternion that holds those of half of it. For 90
    // degrees z and w are 0.7071, which gives 1 and 0.
    rotation.s = 2 * turn.z * turn.w;
    rotation.c = 1 - 2 * turn.z * turn.z;
    const b2Transform& old = placed.simulated->GetTransform();
    // Compared by sine and cosine, as Box2D's angle counts on past full turns: 370 degrees is the
    // same as 10. If nothing has turned, that angle is kept as it is.
    const bool isTurned = std::abs(rotation.s - old.q.s) + std::abs(rotation.c - old.q.c) > 1e-5f;
    if ((isTurned || !(place == FromBox2D(old.p))) && IsFinite(place)) {
        placed.simulated->SetTransform(ToBox2D(place), isTurned ? rotation.GetAngle() : placed.simulated->GetAngle());
        // A new place has a rail of its own; what rounding did to the old one hasn't.
        if (placed.rail && std::abs(place.y - placed.rail->GetAnchorA().y) > 1e-3f) RemoveRail(placed);
    }
}

void Simulation::PushValues(PlacedBody& placed) {
    Body& body = placed.body;
    b2Body& simulated = *placed.simulated;
    // ReportsTouch depends on `isDynamic`, so that is updated before the colliders look around
    // again. SetType also resets the mass.
    if (const b2BodyType type = TypeOf(body); type != simulated.GetType()) {
        simulated.SetType(type);
        placed.isDynamic = type == b2_dynamicBody;
        placed.needsMass = true;
        for (PlacedCollider* each : placed.colliders) {
            Touches::LookAround(*each);
            Touches::Check(*each);
        }
    }
    // One says fixed and the other free, so equal values mean that they disagree. This change
    // resets the mass too.
    if (simulated.IsFixedRotation() == body.canTurn) {
        simulated.SetFixedRotation(!body.canTurn);
        placed.needsMass = true;
    }
    if (body.keepsY != (placed.rail != nullptr)) SetRail(placed);
    // Follows the changes of type and turning, as Box2D ignores mass data for bodies that aren't
    // dynamic and drops the inertia of those that can't turn.
    if (placed.isDynamic && (placed.needsMass || simulated.GetMass() != body.UsedMass())) SetMass(placed);

    if (!IsFinite(body.velocity) || !IsFinite(body.force) || !std::isfinite(body.turnVelocity)) {
        Log::Error(body.Describe() + " was given a speed or force without a finite value; it stops.");
        body.velocity = body.force = {};
        body.turnVelocity = 0;
    }
    // PullPlace overwrites `velocity` with the outcome of the step; this keeps what went in.
    body.velocityBefore = body.velocity;
    simulated.SetLinearDamping(body.drag);
    simulated.SetAngularDamping(body.angularDrag);
    simulated.SetGravityScale(body.gravityScale);
    simulated.SetLinearVelocity(ToBox2D(body.velocity));
    simulated.SetAngularVelocity(body.canTurn ? body.turnVelocity * Radians : 0);
    // A force lasts one step. Box2D forgets it afterwards, and it is emptied here, so a lasting
    // push must be given before each step.
    simulated.ApplyForceToCenter(ToBox2D(body.force), true);
    body.force = {};
}

void Simulation::SetRail(PlacedBody& placed) {
    // Called only when rail and `keepsY` disagree, so a rail that exists is one too many.
    if (placed.rail) return RemoveRail(placed);
    b2WheelJointDef definition;
    // A wheel joint lets the body turn and slide along the axis, but not across it. The axis
    // belongs to the first body, the ground, so it stays level when the other turns.
    definition.Initialize(world->ground, placed.simulated, placed.simulated->GetPosition(), {1, 0});
    placed.rail = world->CreateJoint(&definition);
}

void Simulation::SetMass(PlacedBody& placed) {
    placed.needsMass = false;
    const float mass = placed.body.UsedMass();
    // Spread evenly over what the colliders cover.
    b2MassData whole{0, {0, 0}, 0};
    for (const PlacedCollider* collider : placed.colliders) {
        for (const b2Fixture* fixture : collider->fixtures) {
            b2MassData part;
            // With density 1 the mass is the area. Inertia is taken about the body's origin, not
            // the part's center, so the parts can simply be added.
            fixture->GetShape()->ComputeMass(&part, 1);
            whole.mass += part.mass;
            whole.center += part.mass * part.center;
            whole.I += part.I;
        }
    }
    // Used as it is when the colliders cover no area, which would otherwise mean dividing by zero.
    b2MassData data{mass, {0, 0}, mass};
    if (whole.mass > 0) {
        data.center = 1 / whole.mass * whole.center;
        // An area of 4 with an inertia of 8/3 and a mass of 10 gives 20/3.
        data.I = whole.I * mass / whole.mass;
    }
    placed.simulated->SetMassData(&data);
}

// The step, and back

void Simulation::Step() {
    struct Place {
        Vector2 position;
        float angle;
    };
    // Holds the same order as `placedBodies`, so no body may come or go before the last PullPlace.
    // Static to reuse its memory.
    static std::vector<Place> old;
    old.clear();
    for (PlacedBody* each : placedBodies) {
        PushValues(*each);
        old.push_back({FromBox2D(each->simulated->GetPosition()), each->simulated->GetAngle()});
    }
    if (world) world->Step(Clock::PhysicsStepTime, 8, 3);
    for (size_t i = 0; i < placedBodies.size(); ++i) PullPlace(*placedBodies[i], old[i].position, old[i].angle);
    // After a step objects stand at their newest place, smooth ones too, until Show is called with
    // a smaller fraction.
    Show(1);
}

void Simulation::PullPlace(PlacedBody& placed, Vector2 oldPosition, float oldAngle) {
    const b2Body& simulated = *placed.simulated;
    if (simulated.GetType() != b2_staticBody) {
        placed.body.velocity = FromBox2D(simulated.GetLinearVelocity());
        if (placed.body.canTurn) placed.body.turnVelocity = simulated.GetAngularVelocity() / Radians;
    }
    // Done even when the body hasn't moved; otherwise one that came to rest would go on gliding
    // between its last two places.
    placed.from = placed.to;
    placed.turned = (simulated.GetAngle() - oldAngle) / Radians;
    if (placed.turned != 0) placed.rotation = Quaternion::AboutZ(placed.turned) * placed.rotation;

    // Only what the simulation itself has moved: a parent may be on its way too.
    const Vector2 position = FromBox2D(simulated.GetPosition());
    // Leaves `to` untouched to the last bit, so a resting body isn't shown anew.
    if (IsSame(position, oldPosition)) return;
    const Ref<Object> parent = placed.object.Parent();
    // Below a parent of double size, a move of 1 in the scene adds 0.5 here.
    placed.to = parent ? placed.to + parent->World().Inverse().Direction(Vector3(position - oldPosition)) : position;
}

void Simulation::Show(float fraction) {
    for (PlacedBody* each : placedBodies) {
        PlacedBody& placed = *each;
        Object& object = placed.object;
        // Code has put it elsewhere since. That holds, and the next update takes it over.
        if (!IsSame(object.LocalPosition(), placed.shown) || !IsSame(object.LocalRotation(), placed.shownRotation)) continue;

        const float amount = placed.body.smooth ? fraction : 1;
        // From 2 to 4 with an amount of 0.25 gives 2.5. At 1 `to` is taken itself, free of
        // rounding.
        const Vector2 place = amount == 1 ? placed.to : placed.from + (placed.to - placed.from) * amount;
        if (!IsSame(place, placed.shown)) {
            object.SetLocalPosition(Vector3(place, object.LocalPosition().z));
            // Must be noted with every change made here, or the next call would take it for one
            // made by code.
            placed.shown = place;
        }
        // Turns back from the newer rotation: after a step of 8 degrees, an amount of 0.25 takes 6
        // off and leaves 2.
        const Quaternion rotation = amount == 1 || placed.turned == 0 ? placed.rotation : Quaternion::AboutZ((amount - 1) * placed.turned) * placed.rotation;
        if (!IsSame(rotation, placed.shownRotation)) {
            object.SetLocalRotation(rotation);
            placed.shownRotation = rotation;
        }
    }
}
