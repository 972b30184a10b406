/*
 * Runs bodies through whole frames and compares speeds and places with values worked out by hand.
 * Called with only a count, RunFrames makes one physics step of 0.02 seconds in each frame, so 50
 * frames are one second; tests that pass a shorter frame time look at what happens between steps.
 * Velocities, forces and poses set by code take effect in the next step, and contacts may change
 * the velocity again. Small components run test code from inside a step or a contact. Bodies from
 * MakeBody have smoothing off, so their place can be checked without delay.
 */
#include <cmath>

#include "Game.h"
#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/physics/Body.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/CircleCollider.h"
#include "engine/physics/Physics.h"

namespace {
constexpr float Step = Clock::PhysicsStepTime;

/// Does something in every physics step.
class TestStepper : public Component {
    COMPONENT(TestStepper, Component)
public:
    std::function<void()> action;
    void PhysicsStep() override {
        // The component can be stepped before a test has given it something to do.
        if (action) action();
    }
};
REGISTER_COMPONENT(TestStepper)

/// Does something whenever it runs into a thing.
class TestBumper : public Component {
    COMPONENT(TestBumper, Component)
public:
    std::function<void()> action;
    // The action must be set before the first contact, since calling an empty std::function
    // throws.
    void ContactBegin(Ref<Collider>) override { action(); }
};
REGISTER_COMPONENT(TestBumper)

Ref<Body> MakeBody(Vector2 position = {}) {
    const Ref<Object> object = Object::Make("Body");
    object->SetPosition(position);
    const Ref<Body> body = object->Add<Body>();
    // With smoothing on, Position would lag behind the simulation outside of steps, and the checks
    // would be off by up to a step.
    body->smooth = false;
    return body;
}
}

TEST_CASE("Forces, impulses, drag and gravity change the speed by their formulas") {
    Game game;
    struct Case {
        const char* what;
        std::function<void(Body&)> set;
        // Expected velocities. A force adds force / mass * Step, an impulse adds impulse / mass
        // without the time: with mass 4 a force of 10 gives 2.5 * Step and an impulse of 2 gives
        // 0.5. Drag divides by 1 + drag * Step in each step, so a drag of 5 divides by 1.1, then
        // by 1.21 in all.
        Vector2 afterOneStep;
        Vector2 afterTwoSteps;
    };
    const Case cases[]{
        {"a force lasts one step",
         [](Body& body) {
             body.AddForce({10, 0});
         },
         {10 * Step, 0},
         {10 * Step, 0}},
        {"forces add up",
         [](Body& body) {
             body.AddForce({10, 0});
             body.AddForce({0, 5});
         },
         {10 * Step, 5 * Step},
         {10 * Step, 5 * Step}},
        {"mass resists",
         [](Body& body) {
             body.mass = 4;
             body.AddForce({10, 0});
             body.AddImpulse({0, 2});
         },
         {2.5f * Step, 0.5f},
         {2.5f * Step, 0.5f}},
        {"a relative force turns with the body",
         [](Body& body) {
             body.object->SetAngle(90);
             body.AddRelativeForce({10, 0});
         },
         {0, 10 * Step},
         {0, 10 * Step}},
        {"drag divides",
         [](Body& body) {
             body.velocity = {3, 0};
             body.drag = 5;
         },
         {3 / 1.1f, 0},
         {3 / 1.21f, 0}},
        {"gravity is off unless asked for", [](Body& body) { body.gravityScale = 3; }, {0, -9.81f * 3 * Step}, {0, -9.81f * 6 * Step}},
        {"kinematic bodies only keep their speed",
         [](Body& body) {
             body.kind = Body::Kind::Kinematic;
             body.velocity = {1, 0};
             body.drag = 5;
             body.gravityScale = 1;
             body.AddForce({10, 0});
             body.AddImpulse({5, 0});
         },
         {1, 0},
         {1, 0}},
    };
    for (const Case& each : cases) {
        CAPTURE(each.what);
        const Ref<Body> body = MakeBody();
        each.set(*body);
        game.RunFrames(1);
        CHECK(body->velocity == each.afterOneStep);
        // The place moves by the new velocity, not the old one, so the speed must be updated first
        // within a step.
        CHECK(Vector2(body->Position()) == each.afterOneStep * Step);
        game.RunFrames(1);
        CHECK(body->velocity == each.afterTwoSteps);
        body->object->Destroy();
    }
}

TEST_CASE("Forces given while time stands still act together when it runs again") {
    Game game;
    const Ref<Body> body = MakeBody();
    TimeHold hold;
    hold.Hold();
    for (int i = 0; i < 3; ++i) {
        body->AddForce({10, 0});
        game.RunFrames(1);
    }
    CHECK(body->velocity == Vector2());
    hold.Release();
    game.RunFrames(2);
    // Three forces of 10 act as one of 30. The second frame shows that they are used up after a
    // single step.
    CHECK(body->velocity == Vector2(30 * Step, 0));
}

TEST_CASE("A body stops at walls, pushes crates and leaves its kind at run time") {
    Game game(R"(
- {object: Wall, at: [3, 0], BoxCollider: {}}
- {object: Crate, at: [1.2, 0], BoxCollider: {}, Body: {}}
- {object: Player, CircleCollider: {radius: 0.4}, Body: {velocity: [2, 0]}}
)");
    const Ref<Body> player = Object::Find("Player")->Get<Body>();
    const Ref<Object> crate = Object::Find("Crate");
    for (int i = 0; i < 100; ++i) {
        // Set anew in each frame because contacts take speed away.
        player->velocity = {2, 0};
        game.RunFrames(1);
    }
    // The wall's near face is at 2.5, so the crate's centre comes to rest at 2. Its own near face
    // is then at 1.5, which holds the player of radius 0.4 at 1.1.
    CHECK(crate->Position().x == doctest::Approx(2).epsilon(0.02));
    CHECK(player->Position().x == doctest::Approx(1.1).epsilon(0.03));

    player->kind = Body::Kind::Kinematic;
    player->velocity = {0, 2};
    game.RunFrames(10);
    // Still touching the crate, the player keeps its whole speed, because contacts don't slow a
    // kinematic body.
    CHECK(player->velocity == Vector2(0, 2));
    // The wall may go, and what leant on it moves on.
    player->kind = Body::Kind::Dynamic;
    Object::Find("Wall")->SetPosition(Vector2(3, 50));
    crate->Get<Body>()->velocity = {2, 0};
    game.RunFrames(50);
    CHECK(crate->Position().x > 3.5f);
}

TEST_CASE("A body that keeps its y is pushed sideways only, wherever code puts it") {
    Game game(R"(
- {object: Friend, at: [1, 0], BoxCollider: {}, Body: {keepsY: true, drag: 5}}
- {object: Player, CircleCollider: {radius: 0.4}, Body: {}}
)");
    const Ref<Object> pushed = Object::Find("Friend");
    const Ref<Body> player = Object::Find("Player")->Get<Body>();
    // The second height shows that the y to keep is the one code last set, not the one the body
    // started with.
    for (const float height : {0.0f, 7.0f}) {
        pushed->SetPosition(Vector2(1, height));
        // Starting a little higher and moving down as well makes the push partly downwards, which
        // her fixed y has to resist.
        player->SetPosition(Vector2(0, height + 0.3f));
        for (int i = 0; i < 50; ++i) {
            player->velocity = {2, -1};
            game.RunFrames(1);
            CHECK(pushed->Position().y == doctest::Approx(height).epsilon(0.001));
        }
        CHECK(pushed->Position().x > 1.5f);
        // He can't shove her downwards either.
        player->SetPosition(Vector2(pushed->Position().x, height + 1));
        for (int i = 0; i < 50; ++i) {
            player->velocity = {0, -3};
            game.RunFrames(1);
        }
        // Half the box plus the player's radius is 0.5 + 0.4, so he comes to rest on top of her.
        CHECK(player->Position().y == doctest::Approx(height + 0.9f).epsilon(0.02));
    }
}

TEST_CASE("Who is run into learns how fast it was") {
    Game game(R"(
- {object: Wall, at: [0, 2], BoxCollider: {}}
- {object: Player, CircleCollider: {radius: 0.4}, Body: {velocity: [1, 6]}}
)");
    const Ref<Body> player = Object::Find("Player")->Get<Body>();
    std::vector<Vector2> before;
    // The list is filled during the physics step, where VelocityBefore still gives the speed from
    // before the contact.
    player->object->Add<TestBumper>()->action = [&] { before.push_back(player->VelocityBefore()); };
    game.RunFrames(30);
    REQUIRE(before.size() == 1);
    CHECK(before[0] == Vector2(1, 6));
    CHECK(player->velocity.y < 0.1f);
}

TEST_CASE("A smooth body is shown on its way, and jumps when code moves it") {
    Game game;
    const Ref<Body> body = MakeBody();
    body->smooth = true;
    body->velocity = {10, 0};
    // Two frames of 0.01 add up to one step.
    game.RunFrames(2, 0.01f);
    // One step of 0.2 has been made; it is shown with the delay of one step.
    CHECK(body->Position().x == doctest::Approx(0));
    game.RunFrames(1, 0.01f);
    // Half a step later the body is shown halfway between its last two true places, 0 and 0.2.
    CHECK(body->Position().x == doctest::Approx(0.1));
    game.RunFrames(1, 0.01f);
    CHECK(body->Position().x == doctest::Approx(0.2));

    body->SetPosition(Vector2(50, 0));
    game.RunFrames(1, 0.01f);
    // This frame falls between two steps. Were the old place still blended in, the body would be
    // seen sliding towards 50.
    CHECK(body->Position().x == doctest::Approx(50));
    CHECK(body->velocity == Vector2(10, 0));
    game.RunFrames(2, 0.01f);
    // The next step has taken the body to 50.2, and half a step after it the picture is halfway
    // there.
    CHECK(body->Position().x == doctest::Approx(50.1));
}

TEST_CASE("Code in a physics step sees and sets the true place") {
    Game game;
    const Ref<Body> body = MakeBody();
    body->smooth = true;
    body->velocity = {10, 0};
    std::vector<float> seen;
    body->object->Add<TestStepper>()->action = [&] {
        seen.push_back(body->Position().x);
        // The entry was just added, so this is the third step. The move is made before the body
        // travels in that step, so the fourth sees 5 + 0.2.
        if (seen.size() == 3) body->SetPosition(Vector2(5, 0));
    };
    // Eight frames of 0.013 are 0.104 seconds, enough for five steps. They don't line up with the
    // steps, so a blended place would show up as a wrong number.
    game.RunFrames(8, 0.013f);
    REQUIRE(seen.size() == 5);
    CHECK(seen[1] == doctest::Approx(0.2));
    CHECK(seen[2] == doctest::Approx(0.4));
    CHECK(seen[3] == doctest::Approx(5.2));
    CHECK(seen[4] == doctest::Approx(5.4));
}

TEST_CASE("A moving parent carries a body, which keeps simulating") {
    Game game(R"(
- object: Lift
  at: [10, 0]
  children: [{object: Friend, at: [1, 0], CircleCollider: {}, Body: {smooth: false, velocity: [1, 0]}}]
)");
    const Ref<Object> lift = Object::Find("Lift");
    const Ref<Body> body = lift->Child("Friend")->Get<Body>();
    for (int i = 0; i < 50; ++i) {
        lift->SetPosition(lift->Position() + Vector3(0, 0.1f));
        game.RunFrames(1);
    }
    // The child starts at 11 in the world. In one second its own speed adds 1 to x while the
    // parent carries it up by 50 * 0.1 = 5.
    CHECK(Distance(body->Position(), {12, 5}) < 0.001f);
    // Being carried must not count as speed, or the body would fly on when the parent stops.
    CHECK(body->velocity == Vector2(1, 0));

    // The parent may be a body too, or let go.
    const Ref<Body> liftBody = lift->Add<Body>();
    liftBody->velocity = {0, 2};
    liftBody->smooth = false;
    game.RunFrames(50);
    CHECK(Distance(body->Position(), {13, 7}) < 0.001f);
    // Letting go keeps the place in the world, and the parent's motion no longer reaches the body.
    body->object->SetParent(nullptr);
    game.RunFrames(50);
    CHECK(Distance(body->Position(), {14, 7}) < 0.001f);
    CHECK(Distance(lift->Position(), {10, 9}) < 0.001f);
}

TEST_CASE("A body turns only if it can") {
    Game game;
    for (const bool canTurn : {false, true}) {
        const Ref<Body> body = MakeBody();
        // An offset collider moves the shape's middle away from the object's origin, yet the angle
        // must still come out at 90 after one second.
        body->object->Add<BoxCollider>()->offset = {1, 0};
        body->canTurn = canTurn;
        body->angularDrag = 0;
        body->turnVelocity = 90;
        game.RunFrames(50);
        CHECK(body->object->Angle() == doctest::Approx(canTurn ? 90 : 0));
        body->object->Destroy();
    }
}

TEST_CASE("Numbers without sense don't end the game") {
    Game game("- {object: A, BoxCollider: {}, Body: {}}\n- {object: B, CircleCollider: {}, Body: {}}");
    const Ref<Body> a = Object::Find("A")->Get<Body>(), b = Object::Find("B")->Get<Body>();
    a->velocity = Vector2(NAN, 0);
    b->mass = 0;
    game.RunFrames(2);
    // NaN is not equal to itself, so this holds only if the bad speed has been replaced.
    CHECK(a->velocity == a->velocity);
    CHECK(game.TakeLog().find("A") != std::string::npos);
    a->SetPosition(Vector2(NAN, 0));
    b->object->SetScale({0, 0, 0});
    a->Get<BoxCollider>()->size = {0, -1};
    game.RunFrames(3);
    b->object->SetScale({-1, 1, 0});
    a->SetPosition(Vector2(1, 0));
    a->Get<BoxCollider>()->size = {1, 1};
    game.RunFrames(3);
    // After all the senseless values, ordinary ones must bring the collider back to where queries
    // find it.
    CHECK(Physics::OverlapPoint(a->Position()).size() >= 1);
}
