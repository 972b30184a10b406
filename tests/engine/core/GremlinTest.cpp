/*
 * Lets components do random things to random objects from inside the engine's own calls, and
 * checks that the engine is still running afterwards. Frame calls, collisions, clips, menus,
 * routines and events lead to Maybe, which now and then picks a deed and a target; a deed can set
 * off further calls and so further deeds. The global dice decides it all and is seeded for each
 * round, while the global depth limits the nesting and also serves as the switch that keeps
 * gremlins quiet.
 */
#include "Game.h"
#include "engine/animation/Animator.h"
#include "engine/animation/AnimatorPlan.h"
#include "engine/canvas/CanvasRect.h"
#include "engine/canvas/Selection.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/input/Input.h"
#include "engine/maths/Random.h"
#include "engine/physics/Body.h"
#include "engine/physics/CircleCollider.h"
#include "engine/physics/Physics.h"

namespace {

// Shared by the gremlins and UseDevices, so one more or one fewer draw anywhere changes all that
// follows for a seed.
Random dice;
/// How many gremlins are at work within each other's calls.
int depth = 0;

/// Does anything to anything, in the middle of any call.
class TestGremlin : public Component {
    COMPONENT(TestGremlin, Component)
public:
    TimedState state;
    Routine routine;
    Event<> happened;

    void Created() override { Maybe(40); }
    void Enabled() override { Maybe(40); }
    void FirstFrame() override { Maybe(20); }
    void Frame() override { Maybe(25); }
    void LateFrame() override { Maybe(25); }
    void PhysicsStep() override { Maybe(25); }
    // The chance is one in four here, against one in 25 for a frame.
    void Disabled() override { Maybe(4); }
    void Destroyed() override { Maybe(4); }
    void TriggerEnter(Ref<Collider>) override { Maybe(10); }
    void TriggerLeave(Ref<Collider>) override { Maybe(10); }
    void ContactBegin(Ref<Collider>) override { Maybe(10); }
    void ContactEnd(Ref<Collider>) override { Maybe(10); }
    /// Called by clips and menus.
    void Step() { Maybe(10); }

private:
    /// Once in so many times.
    void Maybe(int times) {
        // A gremlin can act at depths 0 to 6, so at most seven deeds are nested. The depth is
        // asked first, so quiet gremlins draw no dice.
        if (depth > 6 || dice.Range(0, times) != 0) return;
        // Lowers the depth in a destructor because a deed may throw; otherwise the count would
        // creep up until no gremlin acted. It touches only the global, so it doesn't matter what
        // the deed has done to this gremlin.
        const struct Deeper {
            Deeper() { ++depth; }
            ~Deeper() { --depth; }
        } deeper;
        const auto& deeds = Deeds();
        deeds[static_cast<size_t>(dice.Range(0, static_cast<int>(deeds.size())))](*this, Anyone());
    }

    Ref<Object> Anyone() const {
        const auto all = Object::FindAll<TestGremlin>(true);
        if (all.empty()) return object;
        const Ref<Object> one = all[static_cast<size_t>(dice.Range(0, static_cast<int>(all.size())))]->object;
        // One time in three the parent is taken, if there is one. This is how Menu and Yard, which
        // start without a gremlin, can be chosen.
        return one->Parent() && dice.Range(0, 3) == 0 ? one->Parent() : one;
    }

    // Waits in one of four ways, five times over, with a chance of a deed after each wait.
    Routine Wander() {
        for (int i = 0; i < 5; ++i) {
            switch (dice.Range(0, 4)) {
                case 0: co_await Seconds(0.05f); break;
                case 1: co_await EndOfFrame(); break;
                case 2: co_await NextPhysicsStep(); break;
                default:
                    // The condition can do a deed itself, even one that stops or replaces the
                    // routine that is waiting for it.
                    co_await Until([this] {
                        Maybe(100);
                        return dice.Range(0, 4) == 0;
                    });
            }
            Maybe(5);
        }
    }

    using Deed = std::function<void(TestGremlin& self, const Ref<Object>& other)>;
    // The index is drawn from the size of this list, so adding, removing or reordering deeds
    // changes what every seed does.
    static const std::vector<Deed>& Deeds() {
        static const std::vector<Deed> deeds{
            [](auto&, auto& other) { other->Destroy(); },
            [](auto&, auto& other) { other->SetActive(!other->IsActive()); },
            [](auto&, auto& other) { other->SetActive(true); },
            [](auto& self, auto& other) {
                // An object can't go under something inside itself, as that would close a loop of
                // parents.
                if (const Ref<Object> to = self.Anyone(); !to->IsInside(other)) other->SetParent(to);
            },
            [](auto&, auto& other) { other->SetParent(nullptr); },
            [](auto&, auto& other) {
                // Copies bring their children and gremlins along, so without a limit the numbers
                // would run away. It is asked before copying, so one copy can still go past 150.
                if (Object::FindAll<TestGremlin>(true).size() < 150) Instantiate(other, other->Position() + Vector3(dice.Range(-1.0f, 1.0f), 0));
            },
            [](auto&, auto& other) {
                // With auto parameters the type of other depends on a template argument, so the
                // word template is needed before GetAll.
                for (const Ref<Component>& each : other->template GetAll<Component>()) {
                    if (dice.Range(0, 4) == 0 && !each.template As<CanvasRect>()) each->SetEnabled(!each->IsEnabled());
                }
            },
            [](auto&, auto& other) {
                for (const Ref<Component>& each : other->template GetAll<Component>()) {
                    if (dice.Range(0, 6) == 0 && !each.template As<CanvasRect>()) each->Destroy();
                }
            },
            [](auto& self, auto&) { self.Begin(self.state, 0.1f, [&self] { self.Maybe(3); }); },
            [](auto& self, auto&) { self.Begin(self.state, [&self] { self.Maybe(3); }); },
            [](auto& self, auto&) { self.state.End(); },
            [](auto& self, auto&) { self.routine = self.Wander(); },
            [](auto& self, auto&) { self.routine.Stop(); },
            [](auto& self, auto&) { self.StopRoutines(); },
            [](auto& self, auto&) { self.happened.Add(&self, [&self] { self.Maybe(2); }); },
            [](auto& self, auto&) { self.happened.Raise(); },
            [](auto& self, auto&) { self.happened.RemoveAllOf(&self); },
            [](auto&, auto& other) { other->template Add<CircleCollider>()->isTrigger = dice.Bool(); },
            [](auto&, auto& other) { other->template Add<Body>(); },
            [](auto&, auto& other) { other->SetLayer(dice.Range(0, 20)); },
            [](auto&, auto& other) { other->SetPosition(Vector2(dice.Range(-3.0f, 3.0f), dice.Range(-3.0f, 3.0f))); },
            [](auto&, auto& other) { other->MoveToFront(); },
            [](auto&, auto& other) {
                if (const Ref<Animator> animator = other->template Get<Animator>()) animator->Play(dice.Bool() ? "One" : "Two");
            },
            [](auto& self, auto&) { Physics::OverlapCircle(self.Position(), 2); },
            [](auto&, auto& other) { Selection::Select(other); },
            [](auto&, auto&) { throw std::runtime_error("gremlin"); },
            [](auto&, auto& other) {
                // Draws 0 to 11, and 6 to 11 do nothing, so half of these draws leave the scenes
                // alone.
                switch (dice.Range(0, 12)) {
                    case 0: Scenes::Load("Test"); return;
                    case 4: Scenes::LoadInBackground("Test"); return;
                    case 5: Scenes::DropLoads(); return;
                    case 1: Scenes::Add("Extra"); return;
                    case 2: Scenes::Remove("Extra"); return;
                    case 3: other->SurviveSceneLoads(); return;
                    default: return;
                }
            },
        };
        return deeds;
    }
};
REGISTER_COMPONENT(TestGremlin, OPERATIONS(Step))

void UseDevices() {
    // Drawn even if the device chosen below needs no place. Values in braces are evaluated from
    // left to right, so x is drawn before y.
    const Vector2 place{dice.Range(500.0f, 780.0f), dice.Range(200.0f, 520.0f)};
    switch (dice.Range(0, 8)) {
        case 0: Input::InjectMouse(place, dice.Bool()); break;
        // The phases come in any order, so a touch may move or end without having begun.
        case 1: Input::InjectTouch(1, Touch::Phase::Began, place); break;
        case 2: Input::InjectTouch(1, Touch::Phase::Moved, place); break;
        case 3: Input::InjectTouch(1, Touch::Phase::Ended, place); break;
        case 4: Input::InjectText("a"); break;
        case 5: Selection::Move({dice.Range(-1.0f, 1.0f), dice.Range(-1.0f, 1.0f)}); break;
        case 6: Selection::Submit(); break;
        default: Selection::Cancel(); break;
    }
}
}

TEST_CASE("Whatever is done to whatever in the middle of any call, the engine goes on") {
    // Set before the game exists, so that no gremlin acts while the scene is being set up.
    depth = 100;
    Game game;
    // Both states call Step while they play, so deeds strike in the middle of the animator's work.
    // One also switches Hand on and off, which brings that gremlin's Enabled and Disabled calls.
    game.Write("gremlin.animator", R"(
states:
  One: {length: 0.1, loops: true, changes: {Hand: {active: {0: true, 0.05: false}}}, events: [{at: 0.05, call: Step}], then: {to: Two, after: 3}}
  Two: {changes: {.: {at.y: {0: 0, 0.2: 1}}}, events: [{at: 0, call: Step}, {at: 0.2, call: Step}], then: One})");
    game.Write("scenes/Extra.scene", "objects: [{object: E, TestGremlin: {}, CircleCollider: {}}, {object: F, TestGremlin: {}, Body: {}, BoxCollider: {}}]");
    game.Write("scenes/Test.scene", R"(objects:
- object: Menu
  Canvas: {}
  children:
  - {object: Button, use: interface/button.template, TestGremlin: {}, Button: {clicked: [{on: ., call: Step}]}}
  - {object: Slider, use: interface/slider.template, CanvasRect: {anchored: [0, 40]}, TestGremlin: {}, Slider: {changed: [{on: ., call: Step}]}}
  - {object: List, use: interface/dropdown.template, CanvasRect: {anchored: [0, -40]}, TestGremlin: {}, Dropdown: {options: [a, b], changed: [{on: ., call: Step}]}}
  - {object: Field, use: interface/input_field.template, CanvasRect: {anchored: [0, 80]}, TestGremlin: {}, InputField: {changed: [{on: ., call: Step}]}}
- object: Yard
  children:
  - {object: Crate, at: [1, 0], BoxCollider: {}, Body: {gravityScale: 1}, TestGremlin: {}, SpriteRenderer: {sprite: props/lamp}}
  - {object: Ball, at: [0, 1], CircleCollider: {}, Body: {}, TestGremlin: {}, children: [{object: Part, BoxCollider: {isTrigger: true}, TestGremlin: {}}]}
  - {object: Area, CircleCollider: {isTrigger: true, radius: 3}, TestGremlin: {}}
  - {object: Puppet, Animator: {plan: gremlin.animator}, TestGremlin: {}, children: [{object: Hand, TestGremlin: {}}]}
  - {object: Dust, ParticleSystem: {rate: 20, loops: true, sprites: [props/lamp], life: 0.2}, TestGremlin: {}})");

    // By default seeds 1 to 20 run. With GREMLIN_SEED at 7 and GREMLIN_SEEDS at 1, only seed 7 is
    // played again.
    const int first = static_cast<int>(Setting("GREMLIN_SEED", 1)), count = static_cast<int>(Setting("GREMLIN_SEEDS", 20));
    for (int seed = first; seed < first + count; ++seed) {
        CAPTURE(seed);
        // Each round also ends with Stop, so from the second round on this one meets a game that
        // is already stopped.
        game.Stop();
        game.Start();
        // No gremlin has acted yet, so anything in the log comes from the files above or from
        // starting up.
        REQUIRE(game.TakeLog() == "");
        dice = Random(static_cast<uint64_t>(seed));
        depth = 0;
        for (int frame = 0; frame < 600; ++frame) {
            UseDevices();
            game.RunFrames(1);
            // Gremlins destroy each other, so the scene is loaded again when few are left; its
            // text names eleven.
            if (Object::FindAll<TestGremlin>().size() < 10) Scenes::Load("Test");
        }
        // Where the last frame has ended them all, the next one brings others.
        depth = 100;
        game.RunFrames(1);
        CHECK(Object::FindAny<TestGremlin>());
        // Lets them loose again for Stop, so that they also act during their last calls.
        depth = 0;
        game.Stop();
        depth = 100;
        // They throw, and use what they have destroyed.
        game.TakeLog();
    }
}
