/*
 * Times the engine's physics, in one case against bare Box2D. For that comparison MeasureBox2D and
 * MeasureOurs build the same world of walls, moving circles and triggers, and both steer the
 * movers anew before each step of 0.02. Places hands both the same positions, provided they ask
 * for them in the same order. The other benchmarks hold queries, a crowd at a wall and a very wide
 * trigger against limits or against a smaller count of their own.
 */
#include <box2d/box2d.h>

#include <cmath>

#include "Bench.h"
#include "TemporaryData.h"
#include "engine/data/Register.h"
#include "engine/maths/Random.h"
#include "engine/physics/Body.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/CircleCollider.h"
#include "engine/physics/Physics.h"

namespace {

constexpr int Walls = 1000, Movers = 500, Areas = 200;
constexpr float Field = 100;

class VisitorCount : public Component {
    COMPONENT(VisitorCount, Component)
public:
    int inside = 0;
    int steps = 0;
    void TriggerEnter(Ref<Collider>) override { ++inside; }
    void TriggerStay(Ref<Collider>) override { ++steps; }
    void TriggerLeave(Ref<Collider>) override { --inside; }
};
REGISTER_COMPONENT(VisitorCount)

/// The same places in both worlds.
class Places {
public:
    // The braces make x drawn before y on every compiler. As the seed is fixed, the nth call gives
    // the same place in both worlds, so walls, movers and areas must be made in the same order and
    // number on both sides.
    Vector2 Next() { return {random.Range(0.0f, Field), random.Range(0.0f, Field)}; }

private:
    Random random{1};
};

/// All movers keep going, in circles of their own.
Vector2 VelocityOf(int mover, int step) {
    // Movers start one radian apart and turn by 0.01 a step, so a full round takes about 628
    // steps. At speed 3 and 0.02 a step, that is a circle with a radius of 6 if nothing is in the
    // way.
    const float angle = static_cast<float>(mover) + static_cast<float>(step) * 0.01f;
    return Vector2(std::cos(angle), std::sin(angle)) * 3;
}

/// Counts who is inside, as VisitorCount does.
class VisitorListener : public b2ContactListener {
public:
    int inside = 0;
    void BeginContact(b2Contact* contact) override { inside += IsVisit(*contact); }
    void EndContact(b2Contact* contact) override { inside -= IsVisit(*contact); }

private:
    // True when exactly one of the two is a sensor. Two solid shapes that touch are a collision
    // and not a visit. The result is added as 0 or 1.
    static bool IsVisit(b2Contact& contact) { return contact.GetFixtureA()->IsSensor() != contact.GetFixtureB()->IsSensor(); }
};

double MeasureBox2D() {
    Places places;
    b2World world({0, -9.81f});
    VisitorListener visitors;
    world.SetContactListener(&visitors);
    for (int i = 0; i < Walls; ++i) {
        b2BodyDef definition;
        const Vector2 place = places.Next();
        definition.position = {place.x, place.y};
        b2PolygonShape box;
        // Box2D takes half the width and height: 0.5 makes a wall of 1 x 1, and the 2 used for the
        // areas below matches the size of 4 on our side.
        box.SetAsBox(0.5f, 0.5f);
        world.CreateBody(&definition)->CreateFixture(&box, 0);
    }
    std::vector<b2Body*> movers;
    for (int i = 0; i < Movers; ++i) {
        b2BodyDef definition;
        const Vector2 place = places.Next();
        definition.type = b2_dynamicBody;
        definition.position = {place.x, place.y};
        definition.fixedRotation = true;
        // The world has gravity, but the movers are to follow their given velocity alone.
        definition.gravityScale = 0;
        b2CircleShape circle;
        circle.m_radius = 0.4f;
        movers.push_back(world.CreateBody(&definition));
        movers.back()->CreateFixture(&circle, 1);
    }
    for (int i = 0; i < Areas; ++i) {
        b2BodyDef definition;
        const Vector2 place = places.Next();
        definition.position = {place.x, place.y};
        b2PolygonShape box;
        box.SetAsBox(2, 2);
        b2FixtureDef area;
        area.shape = &box;
        area.isSensor = true;
        world.CreateBody(&definition)->CreateFixture(&area);
    }
    int step = 0;
    return Milliseconds(
        [&] {
            ++step;
            for (int i = 0; i < Movers; ++i) {
                const Vector2 velocity = VelocityOf(i, step);
                // Set before each step, because collisions change the velocity and the movers
                // would otherwise lose their course.
                movers[static_cast<size_t>(i)]->SetLinearVelocity({velocity.x, velocity.y});
            }
            // Eight velocity and three position iterations for a step of 0.02, the same time that
            // our frame gets.
            world.Step(0.02f, 8, 3);
        },
        300);
}

// Uses up the first 1,000 places, so it has to run before anything else draws from them if the
// walls are to match those in MeasureBox2D.
void MakeWalls(Places& places) {
    for (int i = 0; i < Walls; ++i) {
        const Ref<Object> wall = Object::Make("Wall");
        wall->SetPosition(places.Next());
        wall->Add<BoxCollider>();
    }
}

double MeasureOurs() {
    TemporaryData data;
    data.Start();
    Places places;
    MakeWalls(places);
    std::vector<Ref<Body>> movers;
    for (int i = 0; i < Movers; ++i) {
        const Ref<Object> mover = Object::Make("Mover");
        mover->SetPosition(places.Next());
        mover->Add<CircleCollider>()->radius = 0.4f;
        movers.push_back(mover->Add<Body>());
    }
    for (int i = 0; i < Areas; ++i) {
        const Ref<Object> area = Object::Make("Area");
        area->SetPosition(places.Next());
        const Ref<BoxCollider> box = area->Add<BoxCollider>();
        box->size = {4, 4};
        box->isTrigger = true;
        area->Add<VisitorCount>();
    }
    int step = 0;
    return Milliseconds(
        [&] {
            ++step;
            for (int i = 0; i < Movers; ++i) movers[static_cast<size_t>(i)]->velocity = VelocityOf(i, step);
            // A whole engine frame is timed here, so our figure also holds what a frame does
            // besides the physics step.
            Engine::RunFrame(0.02f);
        },
        300);
}
}

// C++ leaves open which argument is worked out first. That does no harm, as each function builds
// and clears away its own world.
BENCH("physics") { PrintRow("a frame with one step: 1,000 walls, 500 circles, 200 triggers", MeasureOurs(), MeasureBox2D()); }

BENCH("queries") {
    TemporaryData data;
    data.Start();
    Places places;
    MakeWalls(places);
    // Adding up the hits gives the queries a result that is used, so the compiler can't drop them.
    size_t found = 0;
    const double circles = Milliseconds([&] {
        for (int i = 0; i < 1000; ++i) found += Physics::OverlapCircle(places.Next(), 3).size();
    });
    const double rays = Milliseconds([&] {
        for (int i = 0; i < 1000; ++i) found += Physics::CastRay(places.Next(), {1, 1}, 10) ? 1 : 0;
    });
    // Queries that hit nothing would give meaningless times, so none are printed.
    if (found == 0) return;
    PrintLimit("1,000 circle overlaps among 1,000 walls", circles, 2);
    PrintLimit("1,000 rays among 1,000 walls", rays, 2);
}

BENCH("crowd") {
    TemporaryData data;
    data.Start();
    const Ref<Object> wall = Object::Make("Wall");
    wall->Add<BoxCollider>()->size = {2, 40};
    std::vector<Ref<Body>> crowd;
    for (int i = 0; i < 600; ++i) {
        const Ref<Object> enemy = Object::Make("Enemy");
        // 20 columns and 30 rows, with x from 2 to 11.5 and y from -7 to 7.5. Neighbours are 0.5
        // apart but 0.8 wide, so they overlap from the start and have to push each other away.
        enemy->SetPosition(Vector2(2 + static_cast<float>(i % 20) * 0.5f, static_cast<float>(i / 20) * 0.5f - 7));
        enemy->Add<CircleCollider>()->radius = 0.4f;
        crowd.push_back(enemy->Add<Body>());
    }
    const double time = Milliseconds(
        [&] {
            // All are drawn to one point with the same force of 20, however far away they are,
            // which keeps the crowd pressed together.
            for (const Ref<Body>& each : crowd) each->AddForce((Vector2(1, 0) - each->Position()).Normalized() * 20);
            Engine::RunFrame(0.02f);
        },
        100);
    PrintLimit("a step of 600 enemies who push against a wall", time, 8);
}

BENCH("wide trigger") {
    TemporaryData data;
    data.Start();
    const Ref<Object> area = Object::Make("Area");
    const Ref<BoxCollider> box = area->Add<BoxCollider>();
    // Reaches 100 to each side of its middle, and the places lie between 0 and 100, so all
    // visitors are made inside it.
    box->size = {200, 200};
    box->isTrigger = true;
    area->Add<VisitorCount>();
    const auto come = [](int count) {
        Places places;
        std::vector<Ref<Object>> visitors;
        for (int i = 0; i < count; ++i) {
            visitors.push_back(Object::Make("Visitor"));
            visitors.back()->SetPosition(places.Next());
            visitors.back()->Add<CircleCollider>()->radius = 0.1f;
        }
        // The first frame lets the visitors enter, the one after their destruction lets them
        // leave. Both are timed, so slow bookkeeping on either side shows as a ratio well above 1.
        Engine::RunFrame(0.02f);
        for (const Ref<Object>& each : visitors) each->Destroy();
        Engine::RunFrame(0.02f);
    };
    const double few = Milliseconds([&] { come(1000); }, 5), many = Milliseconds([&] { come(10000); }, 5);
    PrintRow("10,000 things made and destroyed in a trigger, by ten times 1,000", many, few * 10);
}
