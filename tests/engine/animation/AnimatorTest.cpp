/*
 * Tests Animator with small plans written as text. A Stage saves its plan to a file, puts a
 * TestPuppet and an Animator on one object, and lets the test run frames of chosen lengths. Clip
 * events and state behaviours leave words in the shared string calls, which TakeCalls returns and
 * empties, so a check sees what came since the one before. The first frame enters a state at time
 * 0; later frames move it on, and the worked numbers in the tests rest on that. The last test
 * loads the game's own plans and clips instead.
 */
#include "Game.h"
#include "engine/animation/AnimationClip.h"
#include "engine/animation/Animator.h"
#include "engine/animation/AnimatorPlan.h"
#include "engine/animation/StateBehaviour.h"
#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"
#include "engine/platform/Files.h"

namespace {

// Shared by the test components, so that it shows their calls in the order in which they came.
// Each word ends in a space, and so do the expected texts.
std::string calls;
std::string TakeCalls() { return std::exchange(calls, ""); }

/// Something to animate: writes down what clips call on it.
class TestPuppet : public Component {
    COMPONENT(TestPuppet, Component)
public:
    enum class Mood { Calm, Merry };

    float height = 0;
    Color color;
    Vector2 size;
    Mood mood = Mood::Calm;
    std::string word;
    // The test of directions reads here which picture the plan has chosen.
    Ref<Sprite> sprite;
    // Runs inside each noted call, after its word is written, so a test can act in the middle of a
    // clip event. It stays set and runs again for later calls.
    std::function<void()> during;

    void Step() { Note("step"); }
    // The prefix tells which overload a clip has chosen: 3 gives int3, and "3" in quotes gives
    // text3.
    void StepBy(int count) { Note("int" + std::to_string(count)); }
    void StepBy(const std::string& text) { Note("text" + text); }
    virtual void Bow() { Note("bow"); }

private:
    void Note(const std::string& call) {
        calls += call + " ";
        if (during) during();
    }
};
REGISTER_COMPONENT(TestPuppet, FIELDS(height, color, size, mood, word, sprite), OPERATIONS(Step, Bow), OPERATION_TAKING(StepBy, int),
                   OPERATION_TAKING(StepBy, const std::string&))

class TestMime : public TestPuppet {
    COMPONENT(TestMime, TestPuppet)
public:
    // TestMime registers no operations, so clips get here by what TestPuppet has registered. It
    // bypasses Note, and so during doesn't run.
    void Bow() override { calls += "silent "; }
};
REGISTER_COMPONENT(TestMime)

class TestWhisper : public StateBehaviour {
    COMPONENT(TestWhisper, StateBehaviour)
public:
    std::string word;
    Name next;

    // The word "asked" follows the CrossFade at once. If the change happened inside that call, the
    // old state's exit would be noted before it.
    void StateEnter(Ref<Animator> animator) override {
        calls += "+" + word + " ";
        if (!next.IsEmpty()) {
            animator->CrossFade(next);
            calls += "asked ";
        }
    }
    void StateExit(Ref<Animator>) override { calls += "-" + word + " "; }
};
REGISTER_COMPONENT(TestWhisper, FIELDS(word, next))

/// Begins something, and wants to go at once.
class TestHummer : public StateBehaviour {
    COMPONENT(TestHummer, StateBehaviour)
public:
    TimedState isHumming;

    void StateEnter(Ref<Animator>) override {
        Begin(isHumming, 1, [] { calls += "silence "; });
        // The animator keeps the behaviour all the same: the test expects "silence" only once the
        // object goes inactive.
        Destroy();
    }
};
REGISTER_COMPONENT(TestHummer)

/// Asks for one more thing as it goes.
class TestQuitter : public Component {
    COMPONENT(TestQuitter, Component)
public:
    Ref<Animator> animator;
    // Runs while the object is being switched off, which is the moment that the test of lost
    // triggers is about.
    void Disabled() override {
        if (animator) animator->SetTrigger("go");
    }
};
REGISTER_COMPONENT(TestQuitter)

/// A puppet with a plan of its own; plans are kept for the whole run, so each gets a new name.
struct Stage {
    // The optional second name makes a child with a TestPuppet of its own, for clips that write to
    // parts.
    explicit Stage(const std::string& plan, const std::string& more = "") {
        static int number = 0;
        const std::string file = "stage" + std::to_string(++number) + ".animator";
        game.Write(file, plan);
        puppet = Object::Make("TestPuppet")->Add<TestPuppet>();
        if (!more.empty()) Object::Make(more, puppet->object)->Add<TestPuppet>();
        animator = puppet->object->Add<Animator>();
        animator->plan = AnimatorPlan::Load(file);
        // Game time has a longest frame; real time lets a test take any.
        animator->useRealTime = true;
        // An earlier test may have left words behind.
        calls.clear();
    }

    // Declared first, so it is there before the objects are made and is destroyed after the
    // references to them.
    Game game;
    Ref<TestPuppet> puppet;
    Ref<Animator> animator;
};
}

TEST_CASE("A clip event is called exactly once a pass, whatever the frames are like") {
    // The events stand at the start, the middle and the end of a pass, where a frame's edge could
    // make one come twice or not at all.
    const std::string plan = R"(
states:
  Dance:
    length: 1
    loops: LOOPS
    events: [{at: 0, call: StepBy, with: 0}, {at: 0.5, call: StepBy, with: 5}, {at: 1, call: StepBy, with: 10}]
)";
    const auto with = [&](const std::string& loops) { return std::string(plan).replace(plan.find("LOOPS"), 5, loops); };

    SUBCASE("short frames and long ones come to the same") {
        for (const float frame : {0.01f, 0.25f, 0.7f, 3.5f}) {
            CAPTURE(frame);
            Stage stage(with("true"));
            stage.game.RunFrames(1);
            CHECK(TakeCalls() == "int0 ");
            // As many frames as make up 3.5 seconds: 350 of 0.01, 14 of 0.25, 5 of 0.7 or a single
            // one. Adding 0.5 rounds to the nearest count.
            stage.game.RunFrames(static_cast<int>(3.5f / frame + 0.5f), frame);
            // One tiny frame more, in case rounding has left the sum just short of the event at
            // 3.5.
            stage.game.RunFrames(1, 0.001f);
            // 5 comes at 0.5, 1.5, 2.5 and 3.5; at each whole second come 10 for the end and 0 for
            // the new start.
            CHECK(TakeCalls() == "int5 int10 int0 int5 int10 int0 int5 int10 int0 int5 ");
        }
    }
    SUBCASE("what doesn't loop calls its last event once and then rests") {
        Stage stage(with("false"));
        stage.game.RunSeconds(5);
        CHECK(TakeCalls() == "int0 int5 int10 ");
    }
    SUBCASE("backwards they come the other way round") {
        Stage stage(with("false"));
        stage.animator->speed = -1;
        // Starts at the end, as the way back from 0 would be over at once.
        stage.animator->Play("Dance", 1);
        stage.game.RunSeconds(3);
        CHECK(TakeCalls() == "int10 int5 int0 ");
        stage.animator->speed = 1;
        stage.game.RunSeconds(0.8f);
        // From 0 it gets to 0.8: the start has been called already, and the end isn't reached.
        CHECK(TakeCalls() == "int5 ");
    }
    SUBCASE("speed 0 holds everything") {
        Stage stage(with("true"));
        stage.animator->speed = 0;
        stage.game.RunSeconds(3);
        // The event at 0 belongs to entering the state, so it comes even at speed 0.
        CHECK(TakeCalls() == "int0 ");
    }
}

TEST_CASE("Events on the last frame come although the state is being left there") {
    // Neither state gives a length, so the last event sets it: 0.3 seconds for Attack and 0.1 for
    // Rest.
    const std::string plan = R"(
parameters: {go: trigger, busy: false}
states:
  Attack:
    events: [{at: 0.3, call: Step}, {at: 0.3, call: Bow}]
    WAY
  Rest:
    events: [{at: 0.1, call: StepBy, with: 1}]
)";
    const auto with = [&](const std::string& way) { return std::string(plan).replace(plan.find("WAY"), 3, way); };

    SUBCASE("at its end") {
        Stage stage(with("then: Rest"));
        stage.game.RunFrames(3, 0.29f);
        CHECK(TakeCalls() == "step bow int1 ");
        // What is left of the frame counts in the next state.
        CHECK(stage.animator->CurrentStateTime() == doctest::Approx(2.8f));
    }
    SUBCASE("by a trigger in the same frame") {
        Stage stage(with("then: {to: Rest, when: go}"));
        stage.game.RunFrames(2, 0.29f);
        stage.animator->SetTrigger("go");
        stage.game.RunFrames(1, 0.29f);
        // No int1 here: unlike at the end of a state, a change by trigger doesn't hand on the rest
        // of the frame, so Rest hasn't come to 0.1.
        CHECK(TakeCalls() == "step bow ");
        CHECK(stage.animator->IsIn("Rest"));
        // Taking the way has used up the trigger.
        CHECK_FALSE(stage.animator->GetBool("go"));
    }
    SUBCASE("when the first of them asks for another state") {
        Stage stage(with(""));
        // Step asks for Rest, but Bow stands at the same time in the same frame and still has to
        // come. The fourth frame then takes Rest past its own event.
        stage.puppet->during = [&] { stage.animator->CrossFade("Rest"); };
        stage.game.RunFrames(4, 0.29f);
        CHECK(TakeCalls() == "step bow int1 ");
    }
}

TEST_CASE("Clips call what fits their argument best, on the first component that has it") {
    Stage stage(R"(
states:
  Talk:
    events:
    - {at: 0, call: StepBy, with: 3}
    - {at: 0, call: StepBy, with: "3"}
    - {at: 0, call: Bow}
    - {at: 0, call: Fly}
)");
    // Leaves the mime as the only component that can answer, with TestPuppet's operations and its
    // own Bow.
    stage.puppet->Destroy();
    stage.animator->object->Add<TestMime>();
    stage.game.RunFrames(2);
    CHECK(TakeCalls() == "int3 text3 silent ");
    const std::string log = stage.game.TakeLog();
    // TestPuppet is the object's name here; its component of that type is gone.
    CHECK(log.find("calls Fly, but neither TestPuppet") != std::string::npos);
    stage.animator->CrossFade("Talk");
    stage.game.RunFrames(1);
    // The state has begun again and Fly is still missing, but that is reported only once.
    CHECK(stage.game.TakeLog() == "");
}

TEST_CASE("What nobody on the animated object can do is asked of those above it") {
    Stage stage("states: {Talk: {events: [{at: 0, call: Bow}]}}");
    stage.puppet->Destroy();
    const Ref<Object> above = Object::Make("Above"), top = Object::Make("Top");
    above->SetParent(top);
    stage.animator->object->SetParent(above);
    above->Add<TestMime>();
    top->Add<TestMime>();
    stage.game.RunFrames(2);
    // Both objects above could bow. The nearer one does, and the search ends there.
    CHECK(TakeCalls() == "silent ");
}

// Step and Bow both fall into the second frame, which lasts a whole second. Except after a throw,
// Bow must not come once Step has ended what was playing.
TEST_CASE("What a clip event calls may end the animator") {
    Stage stage("{states: {Dance: {events: [{at: 0.1, call: Step}, {at: 0.2, call: Bow}]}}}");
    // A reference of its own, so that the lambdas copy just this and not the stage.
    const Ref<Object> object = stage.puppet->object;
    SUBCASE("destroy its object") {
        stage.puppet->during = [=] { object->Destroy(); };
    }
    SUBCASE("switch it off") {
        stage.puppet->during = [=] { object->SetActive(false); };
    }
    SUBCASE("switch it off and on") {
        stage.puppet->during = [=] { object->SetActive(false), object->SetActive(true); };
    }
    SUBCASE("give it another plan") {
        stage.game.Write("other.animator", "{states: {Rest: }}");
        // Asks for a state of the new plan at once, while the events of the old one are still
        // being called.
        stage.puppet->during = [animator = stage.animator] { animator->plan = AnimatorPlan::Load("other.animator"), animator->IsIn("Rest"); };
    }
    SUBCASE("throw") {
        stage.puppet->during = [] { throw std::runtime_error("stumbled"); };
        stage.game.RunFrames(2, 1);
        // An exception ends only the call that threw it. Bow is noted as well, and then throws in
        // its turn.
        CHECK(TakeCalls() == "step bow ");
        CHECK(stage.game.TakeLog().find("stumbled") != std::string::npos);
        // The check below expects Step alone, so this case can't share it.
        return;
    }
    stage.game.RunFrames(2, 1);
    CHECK(TakeCalls() == "step ");
}

TEST_CASE("A clip writes poses, fields and switches of the objects it names") {
    // The dot stands for the animator's own object, other names for objects below it. Leg doesn't
    // exist yet, which has to be reported without stopping the rest.
    Stage stage(R"(
states:
  Wave:
    changes:
      .: {at.y: {0: 0, 1: 2}, TestPuppet: {mood: {0: Calm, 0.5: Merry}, word: {0: hm, 0.5: ha}}}
      Arm:
        at: {0: [0, 0], 1: [4, 0]}
        rotation: {0: 0, 1: 90}
        scale: {0: 1, 1: [3, 1]}
        TestPuppet: {enabled: {0: true, 0.5: false}, height: {0: 0, 0.5: 1, 1: 0, blend: smooth}, color.a: {0: 1, 1: 0}}
      Leg: {at: [1, 1]}
  Hide:
    changes: {Arm: {active: false}}
)",
                "Arm");
    const Ref<Object> own = stage.puppet->object, arm = own->Child("Arm");
    // The clip writes only at.y, so x and z must come through unchanged.
    own->SetPosition(Vector3(7, 0, 3));
    arm->Get<TestPuppet>()->color = Color(0.2f, 0.3f, 0.4f);
    stage.game.RunFrames(1);
    // Halfway through one second: at.y is 1 of 2, the arm's x 2 of 4, its angle 45 of 90, and its
    // x scale 2 between 1 and 3. Mood, word and enabled don't blend but jump at their key.
    stage.game.RunFrames(1, 0.5f);
    CHECK(own->Position() == Vector3(7, 1, 3));
    CHECK(stage.puppet->mood == TestPuppet::Mood::Merry);
    CHECK(stage.puppet->word == "ha");
    CHECK(arm->LocalPosition() == Vector3(2, 0));
    CHECK(arm->Angle() == doctest::Approx(45));
    CHECK(arm->Scale() == Vector3(2, 1, 1));
    CHECK(arm->Get<TestPuppet>()->height == 1);
    // Only the alpha is animated; red, green and blue stay as set above.
    CHECK(arm->Get<TestPuppet>()->color == Color(0.2f, 0.3f, 0.4f, 0.5f));
    CHECK_FALSE(arm->Get<TestPuppet>()->IsEnabled());
    CHECK(stage.game.TakeLog().find("changes \"Leg\", which TestPuppet") != std::string::npos);

    // A part that comes later is found when the state begins again.
    const Ref<Object> leg = Object::Make("Leg", own);
    stage.animator->CrossFade("Wave");
    stage.game.RunFrames(1);
    CHECK(leg->LocalPosition() == Vector3(1, 1));
    stage.animator->CrossFade("Hide");
    stage.game.RunFrames(1);
    CHECK_FALSE(arm->IsActive());
}

TEST_CASE("A state fades in from what is there, and turns the short way") {
    Stage stage(R"(
states:
  Low: {changes: {.: {at: [0, 0], rotation: 350}}}
  High: {changes: {.: {at: [0, 8], rotation: 10}}}
)");
    stage.game.RunFrames(1);
    stage.animator->CrossFade("High", 1);
    // The state asked for counts as the current one before any frame has run.
    CHECK(stage.animator->IsIn("High"));
    stage.game.RunFrames(1);
    // The first frame of a fade still shows the old pose, as its time begins there.
    CHECK(stage.puppet->Position() == Vector3(0, 0));
    stage.game.RunFrames(1, 0.5f);
    CHECK(stage.puppet->Position() == Vector3(0, 4));
    // The short way from 350 to 10 is 20 degrees, so its middle is 360, the same as 0. The long
    // way would pass 180 here.
    CHECK(stage.puppet->object->Angle() == doctest::Approx(0).epsilon(0.01));
    // Turning back on the way starts where it stands.
    stage.animator->CrossFade("Low", 1);
    stage.game.RunFrames(1);
    CHECK(stage.puppet->Position() == Vector3(0, 4));
    stage.game.RunFrames(1, 1);
    CHECK(stage.puppet->Position() == Vector3(0, 0));
}

TEST_CASE("Conditions, triggers and times lead from state to state") {
    Stage stage(R"(
parameters: {speed: 0.0, face: 0, bound: false, jump: trigger, hit: trigger}
anytime: [{to: Hurt, when: hit}, {to: Bound, when: bound}]
states:
  Idle: {then: [{to: Walk, when: speed > 0.5 and not bound}, {to: Grin, when: face = 2}]}
  Walk: {length: 1, loops: true, then: [{to: Idle, when: speed <= 0.5}, {to: Tired, after: 2.5}]}
  Tired:
  Grin:
  Hurt: {length: 0.2, then: Idle}
  Bound: {then: {to: Idle, when: not bound}}
  Dead: {closed: true}
)");
    Animator& animator = *stage.animator;
    // Runs a single frame of the given length, so each check below shows what one step of the plan
    // leads to.
    const auto stateAfter = [&](float seconds) {
        stage.game.RunFrames(1, seconds);
        return animator.CurrentStatePath();
    };
    CHECK(stateAfter(0) == "Base Layer.Idle");
    animator.SetFloat("speed", 1);
    CHECK(stateAfter(0) == "Base Layer.Walk");
    // Walk is one second long, and the 2.5 goes on counting over its loops: 2.4 falls short, and
    // 2.6 in the next frame is enough.
    CHECK(stateAfter(2.4f) == "Base Layer.Walk");
    CHECK(stateAfter(0.2f) == "Base Layer.Tired");
    animator.SetTrigger("hit");
    animator.SetTrigger("jump");
    // Tired has no way out of its own, so only the anytime list can lead on from it.
    CHECK(stateAfter(0.1f) == "Base Layer.Hurt");
    animator.SetFloat("speed", 0);
    animator.SetInt("face", 2);
    CHECK(stateAfter(0.1f) == "Base Layer.Hurt");
    // Two changes in one frame: Hurt is over after 0.2 seconds and leads to Idle, whose condition
    // on face already holds.
    CHECK(stateAfter(0.2f) == "Base Layer.Grin");
    // No condition asks for jump, so nothing uses it up.
    CHECK(animator.GetBool("jump"));

    animator.SetBool("bound", true);
    CHECK(stateAfter(0.1f) == "Base Layer.Bound");
    const float time = animator.CurrentStateTime();
    CHECK(stateAfter(0.1f) == "Base Layer.Bound");
    // bound is still true. If the anytime way were taken again from Bound itself, the state would
    // begin anew each frame and its time wouldn't grow.
    CHECK(animator.CurrentStateTime() > time);
    // bound is true and hit is set next, so both anytime ways would be open, but a closed state
    // isn't left by them.
    animator.CrossFade("Base Layer.Dead");
    animator.SetTrigger("hit");
    CHECK(stateAfter(0.1f) == "Base Layer.Dead");

    stage.game.TakeLog();
    for (int i = 0; i < 3; ++i) animator.SetFloat("sped", 1), animator.CrossFade("Ded");
    CHECK(stage.game.TakeLog().find("\"sped\"") != std::string::npos);
    // A wrong name that has been reported once isn't reported again, not even by another call.
    animator.GetFloat("sped");
    CHECK(stage.game.TakeLog() == "");
    // Asking for a state that doesn't exist leaves the animator where it is.
    CHECK(animator.IsIn("Dead"));
}

TEST_CASE("Two parameters choose among the directions") {
    // The star in a picture's name stands for the direction, and 0..5 for six pictures in a row.
    // Lean has a clip for right and one for up only.
    Stage stage(R"(
parameters: {x: 0, y: -1}
directions: {by: [x, y], down: [0, -1], up: [0, 1], right: [1, 0]}
states:
  Walk: {sprites: {names: hero/walk_*_0..5, rate: 9}, loops: true}
  Lean:
    clips:
      right: {changes: {.: {rotation: 90}}, sprites: hero/idle_*_1}
      up: {changes: {.: {rotation: 0}}, sprites: hero/idle_*_0}
)");
    const auto spriteAt = [&](float x, float y) {
        stage.animator->SetFloat("x", x);
        stage.animator->SetFloat("y", y);
        // A frame of no length takes in the parameters without moving the clip on.
        stage.game.RunFrames(1, 0);
        return stage.puppet->sprite->GetName();
    };
    CHECK(spriteAt(0, -1) == "hero/walk_down_0");
    CHECK(spriteAt(0.3f, 0) == "hero/walk_right_0");
    // Askew it stays with the direction it had.
    CHECK(spriteAt(1, 1) == "hero/walk_right_0");
    // How far the values reach doesn't matter, only where they point: 60 is up just as 1 is.
    CHECK(spriteAt(0, 60) == "hero/walk_up_0");
    CHECK(spriteAt(1, 1) == "hero/walk_up_0");
    stage.game.RunFrames(1, 0.12f);
    // At 9 pictures a second, 0.12 seconds make 1.08, so picture 1 shows. After 0.5 more, 0.62
    // seconds make 5.58, so it is picture 5.
    CHECK(stage.puppet->sprite->GetName() == "hero/walk_up_1");
    stage.game.RunFrames(1, 0.5f);
    CHECK(stage.puppet->sprite->GetName() == "hero/walk_up_5");
    CHECK(stage.animator->CurrentClip()->GetName() == "Walk");
    CHECK(stage.animator->CurrentStateLength() == doctest::Approx(6 / 9.0f));

    stage.animator->CrossFade("Lean");
    // However slowly he goes, and askew too: what belongs to a picture, such as a face, stays with it.
    CHECK(spriteAt(0.02f, 0.01f) == "hero/idle_right_1");
    CHECK(stage.puppet->object->Angle() == doctest::Approx(90));
}

TEST_CASE("Going inactive starts anew unless the state is kept, and calls count at any time") {
    for (const bool keeps : {false, true}) {
        CAPTURE(keeps);
        Stage stage("{parameters: {speed: 1, go: trigger}, states: {First: {then: {to: Second, when: go}}, Second: , Third: }}");
        const Ref<Object> object = stage.puppet->object;
        stage.animator->keepState = keeps;
        // Before the first frame, too.
        stage.animator->SetTrigger("go");
        stage.animator->SetFloat("speed", 3);
        stage.game.RunFrames(2);
        CHECK(stage.animator->IsIn("Second"));
        // Switching off the component alone keeps the state in both cases; only the object's
        // activity makes the difference.
        stage.animator->SetEnabled(false);
        stage.animator->SetEnabled(true);
        CHECK(stage.animator->IsIn("Second"));

        object->SetActive(false);
        // Asked while the object is still inactive: without keepState it is back at the first
        // state already, and speed at the plan's 1.
        CHECK(stage.animator->IsIn(keeps ? "Second" : "First"));
        CHECK(stage.animator->GetFloat("speed") == (keeps ? 3 : 1));
        // What is asked for during the pause holds after it, with or without keepState, and isn't
        // undone by waking up.
        stage.animator->CrossFade("Third");
        stage.animator->SetFloat("speed", 7);
        object->SetActive(true);
        stage.game.RunFrames(1);
        CHECK(stage.animator->IsIn("Third"));
        CHECK(stage.animator->GetFloat("speed") == 7);
    }
}

// The trigger comes from a component's Disabled, in the middle of switching off. If it outlasted
// that, First would lead on to Second after waking.
TEST_CASE("What is set while an object is being switched off is gone, whichever component sets it") {
    Stage stage("{parameters: {go: trigger}, states: {First: {then: {to: Second, when: go}}, Second: }}");
    const Ref<Object> object = stage.puppet->object;
    object->Add<TestQuitter>()->animator = stage.animator;
    stage.game.RunFrames(1);
    object->SetActive(false);
    object->SetActive(true);
    stage.game.RunFrames(2);
    CHECK(stage.animator->IsIn("First"));
}

TEST_CASE("A state that ends by a call of its clip writes nothing after that call") {
    Stage stage(R"(
parameters: {landed: trigger}
states:
  Leap:
    changes: {Body: {at.x: {0: 0, 0.5: 4}}}
    events: [{at: 0.5, call: Step}]
    then: {to: Rest, when: landed}
  Rest:
)",
                "Body");
    const Ref<Object> body = stage.puppet->object->Child("Body");
    // Moves the puppet to where its body has leapt and puts the body back to it, as a leap does
    // when it lands. If the clip wrote at.x once more in this frame, the body would be 4 ahead of
    // the puppet.
    stage.puppet->during = [&] {
        stage.puppet->SetPosition(body->Position());
        body->SetLocalPosition({});
        stage.animator->SetTrigger("landed");
    };
    stage.game.RunFrames(1);
    stage.game.RunFrames(10, 0.1f);
    CHECK(stage.animator->IsIn("Rest"));
    CHECK(body->LocalPosition().x == 0);
    CHECK(body->Position().x > 2);
}

TEST_CASE("State behaviours hear of entry and exit, and may ask for another state") {
    Stage stage(R"(
states:
  Start: {TestWhisper: {word: start, next: Talk}}
  Talk: {TestWhisper: {word: talk}, "TestWhisper 2": {word: chat}}
  End:
)");
    stage.game.RunFrames(2);
    // Start is left only after its entry is done. The number in "TestWhisper 2" lets one state
    // have two behaviours of a type, and they are called in the plan's order.
    CHECK(TakeCalls() == "+start asked -start +talk +chat ");
    stage.animator->CrossFade("End");
    // CrossFade calls no behaviour by itself; exit and entry wait for the next frame.
    CHECK(TakeCalls() == "");
    stage.game.RunFrames(1);
    CHECK(TakeCalls() == "-talk -chat ");
}

TEST_CASE("What a state behaviour has begun ends with its object's activity, and it stays as long as its animator") {
    Stage stage("states: {Start: {TestHummer: {}}}");
    stage.game.RunFrames(3);
    CHECK(TakeCalls() == "");
    stage.puppet->object->SetActive(false);
    CHECK(TakeCalls() == "silence ");
}

TEST_CASE("Stopped time holds an animator unless it runs in real time") {
    Stage stage("{states: {Dance: {length: 1, loops: true}}}");
    stage.game.RunFrames(1);
    TimeHold hold;
    hold.Hold();
    stage.animator->useRealTime = false;
    stage.game.RunFrames(1, 0.5f);
    // Real time is switched off here, so the held game time leaves the state at its start although
    // a frame of 0.5 has run.
    CHECK(stage.animator->CurrentStateTime() == 0);
    stage.animator->useRealTime = true;
    stage.game.RunFrames(1, 0.5f);
    CHECK(stage.animator->CurrentStateTime() == 0.5f);
}

TEST_CASE("A new object is seen in its first state at once, and what stands at its start is called once") {
    Stage stage("{states: {Start: {changes: {.: {at.x: 5}}, events: [{at: 0, call: Step}]}}}");
    const Ref<TestPuppet> puppet = stage.puppet;
    puppet->object->SetActive(false);
    puppet->After(0, [] {});
    const Ref<TestPuppet> waker = Object::Make("Waker")->Add<TestPuppet>();
    stage.game.TakeLog();
    // Wakes the puppet from another component's timer, in the middle of a frame. The pose has to
    // be there by the end of that same frame.
    waker->After(0, [=] { puppet->object->SetActive(true); });
    stage.game.RunFrames(1);
    CHECK(puppet->Position().x == 5);
    CHECK(TakeCalls() == "step ");
    stage.game.RunFrames(1);
    // The event at 0 was called on waking, and the next frame must not call it again.
    CHECK(TakeCalls() == "");
}

TEST_CASE("Mistakes in a plan are reported with their place, and the rest works") {
    // DataReader keeps its reports beyond a single test, so they are cleared before this one and
    // after it.
    DataReader::ForgetReports();
    Stage stage(R"(parameters: {moving: false, x: 0, y: 0}
states:
  Idle:
    spritse: hero/idle_down_0
    then: [{to: Walkin, when: moving}, {to: Walking, when: movin}, {to: Walking, when: moving}]
    TestWhispr: {}
  Walking:
    loops: true
    events: [{at: 1, call: Step}]
    changes: {.: {TestPuppet: {hight: 3}, at.q: 3}}
  Broken: 3
  Turning:
    directions: {by: [x, y], up: [0, 1], down: [0, -1]}
    clips: {up: {length: 1, events: [{at: 0.5, call: Step}]}, down: {length: 2, events: [{at: 0.5, call: Step}]}}
)");
    const std::string log = stage.game.TakeLog();
    for (const std::string part : {":4: there is no value \"spritse\"; did you mean \"sprites\"?", "did you mean \"Walking\"?", "did you mean \"moving\"?",
                                   "did you mean \"TestWhisper\"?", ":10: there is no TestPuppet field \"hight\"; did you mean \"height\"?", "no part \".q\"",
                                   ":11: expected a state", ":13: the clips of Turning call Step at different parts of their lengths"}) {
        CAPTURE(part);
        CHECK(log.find(part) != std::string::npos);
    }
    // Of the three ways out of Idle, only the last has both names right, and it has to work in
    // spite of the others.
    stage.animator->SetBool("moving", true);
    stage.game.RunFrames(1);
    stage.game.RunFrames(1, 1);
    CHECK(TakeCalls() == "step ");
    stage.animator->CrossFade("Broken");
    stage.game.RunFrames(1);
    // A state whose content can't be read still exists and can be entered.
    CHECK(stage.animator->IsIn("Broken"));
    DataReader::ForgetReports();
}

TEST_CASE("The game's own clips and animators are without mistakes") {
    Game game;
    DataReader::ForgetReports();
    for (const std::string& file : Files::ListData("", ".animator")) CHECK(AnimatorPlan::Load(file));
    for (const std::string& file : Files::ListData("", ".clip")) CHECK(AnimationClip::Load(file));
    // Loading a file isn't enough: a single misspelt name in one of them fails this check.
    CHECK(DataReader::Reports().empty());
    INFO(game.TakeLog());
}
