/*
 * Checks when components get their calls, from creation to destruction, and what happens to
 * objects that are moved, made or destroyed in between. A TestWitness adds its mark and a letter
 * for the call to the global calls string, then runs its during function, through which a test
 * steps in at that moment. The tests run single frames and compare what TakeCalls returns. Later
 * ones cover copies of templates, reports of mistakes in scenes, and fields without a value.
 */
#include "Game.h"
#include "engine/core/Instantiate.h"
#include "engine/core/MissingReference.h"
#include "engine/data/Register.h"
#include "engine/data/Template.h"

namespace {

/// Writes down the calls it gets, and can do something during one of them.
std::string calls;
// Empties the record as well, so each check sees only the calls made since the one before.
std::string TakeCalls() { return std::exchange(calls, ""); }

class TestWitness : public Component {
    COMPONENT(TestWitness, Component)
public:
    std::string mark = "w";
    Ref<Object> friendObject;
    std::function<void(const std::string&)> during;

    void Created() override { Note("C"); }
    void Enabled() override { Note("E"); }
    void FirstFrame() override { Note("1"); }
    void Frame() override { Note("F"); }
    void LateFrame() override { Note("L"); }
    void Disabled() override { Note("D"); }
    void Destroyed() override { Note("X"); }

private:
    void Note(const std::string& call) {
        // Written before during runs, so a call that throws is still on record.
        calls += mark + call + " ";
        if (during) during(call);
    }
};
REGISTER_COMPONENT(TestWitness, FIELDS(mark, friendObject))

class TestEarlyWitness : public TestWitness {
    COMPONENT(TestEarlyWitness, TestWitness)
};
// The order puts it before a plain TestWitness, wherever its object stands in the scene.
REGISTER_COMPONENT(TestEarlyWitness, ORDER(-5))

class TestForgetful : public Component {
    COMPONENT(TestForgetful, Component)
public:
    // Must stay without an initial value, as the last test checks that it is zero all the same.
    int number;
};
REGISTER_COMPONENT(TestForgetful)
}

TEST_CASE("A scene starts by class order, then from the top down, and all first frames come before any frame") {
    // The record is shared by all tests and may hold calls from an earlier one. It is emptied
    // before the game is made, because the scene's first calls come during that.
    calls.clear();
    Game game(R"(
- object: A
  TestWitness: {mark: a}
  children: [{object: B, TestWitness: {mark: b}}, {object: Off, active: false, TestWitness: {mark: off}}]
- object: C
  TestEarlyWitness: {mark: c}
)");
    // Created and Enabled come in pairs, one component after the other. The inactive object gets
    // neither yet.
    CHECK(TakeCalls() == "cC cE aC aE bC bE ");
    game.RunFrames(1);
    CHECK(TakeCalls() == "c1 a1 b1 cF aF bF cL aL bL ");

    // A first activation happens inside the call, up to the first frame.
    Object::FindAny<TestWitness>()->object->Child("Off")->SetActive(true);
    CHECK(TakeCalls() == "offC offE ");
    Object::Find("A")->SetActive(false);
    // The calls come inside SetActive, from the top down.
    CHECK(TakeCalls() == "aD bD offD ");
    game.RunFrames(1);
    CHECK(TakeCalls() == "cF cL ");
    Object::Find("C")->Destroy();
    CHECK_FALSE(Object::Find("C"));
    CHECK(TakeCalls() == "");
    game.RunFrames(1);
    // Find misses the object at once, but its last calls wait for the next frame, in which it gets
    // neither F nor L.
    CHECK(TakeCalls() == "cD cX ");
}

TEST_CASE("What is made during a frame has its first frame before it is seen") {
    Game game("- {object: A, TestWitness: {mark: a}}");
    game.RunFrames(1);
    for (const std::string moment : {"F", "L", "D"}) {
        CAPTURE(moment);
        const Ref<TestWitness> witness = Object::FindAny<TestWitness>();
        witness->during = [&](const std::string& call) {
            // Makes only one, as the name is looked up first.
            if (call == moment && !Object::Find("New")) Object::Make("New")->Add<TestWitness>()->mark = "n";
        };
        // The last calls come during the frame below, so New is made while that frame is clearing
        // up.
        if (moment == "D") witness->object->Destroy();
        calls.clear();
        game.RunFrames(1);
        CHECK(TakeCalls().find("n1 ") != std::string::npos);
        if (moment == "D") break;
        // Otherwise the frame below would make another New. The next round would then find it,
        // make none, and never see "n1 ".
        witness->during = nullptr;
        Object::Find("New")->Destroy();
        game.RunFrames(1);
    }
}

TEST_CASE("Children are found by their number, whatever comes and goes in between") {
    Game game("- {object: A, children: [{object: B}, {object: C}, {object: D}, {object: E}]}");
    const Ref<Object> a = Object::Find("A");
    const auto names = [&] {
        std::string all;
        for (int i = 0; i < a->ChildCount(); ++i) all += a->Child(i)->GetName();
        return all;
    };
    CHECK(names() == "BCDE");
    CHECK(a->Child(1)->GetName() == "C");
    // C leaves the numbering at once, without a frame, so D moves from 2 to 1 and E from 3 to 2.
    a->Child(1)->Destroy();
    CHECK(a->Child(1)->GetName() == "D");
    a->Child(2)->MoveToFront();
    CHECK(names() == "EBD");
    game.RunFrames(1);
    Object::Make("F", a);
    CHECK(names() == "EBDF");
    // The numbers run from 0 to 3 here; one outside that range gives an empty reference, not an
    // error.
    CHECK_FALSE(a->Child(4));
    CHECK_FALSE(a->Child(-1));
    a->Child(3)->SetParent(nullptr);
    CHECK(a->Child(2)->GetName() == "D");
    while (a->ChildCount() > 0) a->Child(0)->Destroy();
    // The loop above ends without a frame only because a destroyed child no longer counts.
    CHECK_FALSE(a->Child(0));
}

TEST_CASE("What a call destroys, moves or makes doesn't disturb the walk it is part of") {
    // Doctest runs the whole case again for each subcase, so each starts with a new game and the
    // same three objects.
    Game game("- {object: A, TestWitness: {mark: a}, children: [{object: B, TestWitness: {mark: b}}, {object: C, TestWitness: {mark: c}}]}");
    game.RunFrames(1);
    const Ref<Object> a = Object::Find("A"), b = Object::Find("B"), c = Object::Find("C");

    SUBCASE("a child taken out while its parent ends lives on") {
        a->Get<TestWitness>()->during = [c](const std::string& call) {
            if (call == "D") c->SetParent(nullptr);
        };
        a->Destroy();
        // Destroying a doesn't end its child until the next frame.
        CHECK(b);
        TakeCalls();
        game.RunFrames(1);
        CHECK_FALSE(b);
        REQUIRE(c);
        CHECK(c->IsActiveInScene());
        TakeCalls();
        game.RunFrames(1);
        // No "c1 ": c has had its first frame and carries on where it was.
        CHECK(TakeCalls() == "cF cL ");
    }
    SUBCASE("a child taken out and put back has its last calls once, in their order") {
        a->Get<TestWitness>()->during = [b, c](const std::string& call) {
            if (call == "D") c->SetParent(nullptr);
            if (call == "X") c->SetParent(b);
        };
        a->Destroy();
        TakeCalls();
        game.RunFrames(1);
        // At "aD " c leaves, so the walk goes on to b alone. At "aX " it is put into b, which is
        // still to go, so c goes too, with both its calls after b's.
        CHECK(TakeCalls() == "aD bD aX bX cD cX ");
    }
    SUBCASE("what is put into something that has had its last calls still gets its own") {
        c->SetParent(nullptr);
        const Ref<TestWitness> last = Object::Make("Last")->Add<TestWitness>();
        last->during = [b, c](const std::string& call) {
            // By now a and b have had their last calls, as a was destroyed before Last.
            if (call == "D") c->SetParent(b);
        };
        a->Destroy();
        last->object->Destroy();
        game.RunFrames(1);
        // Only the end is compared, as the record still holds the calls from the start and from
        // this frame. The w is the default mark, on Last.
        CHECK(TakeCalls().ends_with("aD bD aX bX wD wX cD cX "));
        game.RunFrames(1);
        CHECK(TakeCalls() == "");
    }
    SUBCASE("a sibling destroyed during a frame gets no more calls but its last ones") {
        a->Get<TestWitness>()->during = [b](const std::string& call) {
            if (call == "F" && b) b->Destroy();
        };
        TakeCalls();
        CHECK(a->ChildCount() == 2);
        game.RunFrames(1);
        // b was destroyed in a's Frame, before its own turn, so it gets neither F nor L, and its
        // last calls follow the others' late frames.
        CHECK(TakeCalls() == "aF cF aL cL bD bX ");
        CHECK(a->ChildCount() == 1);
        // One that is on its way out no longer counts.
        c->Destroy();
        CHECK(a->ChildCount() == 0);
        CHECK(a->Children().empty());
    }
    SUBCASE("an exception ends one call only") {
        a->Get<TestWitness>()->during = [](const std::string& call) {
            if (call == "F") throw std::runtime_error("broken lamp");
        };
        game.TakeLog();
        TakeCalls();
        game.RunFrames(1);
        // Even a itself still gets its LateFrame after its Frame has thrown.
        CHECK(TakeCalls() == "aF bF cF aL bL cL ");
        CHECK(game.TakeLog().find("broken lamp") != std::string::npos);
    }
    SUBCASE("a component without an object can go, too") {
        const Ref<TestWitness> loose = new TestWitness;
        loose->Destroy();
        game.RunFrames(1);
        CHECK_FALSE(loose);
    }
    SUBCASE("a template keeps its components") {
        game.Write("kept.template", "{object: Kept, TestWitness: {}}");
        const Ref<Object> kept = Template::Load("kept.template");
        kept->Get<TestWitness>()->Destroy();
        game.RunFrames(1);
        CHECK(kept->Get<TestWitness>());
    }
    SUBCASE("a component can go alone") {
        Ref<TestWitness> witness = b->Get<TestWitness>();
        witness->Destroy();
        // The reference is empty at once, though D and X come only in the next frame.
        CHECK_FALSE(witness);
        CHECK_FALSE(b->Get<TestWitness>());
        TakeCalls();
        game.RunFrames(1);
        CHECK(TakeCalls() == "aF cF aL cL bD bX ");
        CHECK(b);
        // Using an empty reference throws, so the mistake can be caught.
        CHECK_THROWS_AS(witness->mark.clear(), MissingReference);
    }
}

TEST_CASE("A copy has its own references inside and shares those outside") {
    Game game;
    game.Write("thing.template", R"(
object: Thing
TestWitness: {mark: t, friendObject: Part}
children: [{object: Part, at: [1, 2], TestWitness: {mark: p, friendObject: ..}}]
)");
    const Ref<Object> thing = Template::Load("thing.template");
    REQUIRE(thing);
    const Ref<TestWitness> copy = Instantiate(thing->Get<TestWitness>(), {5, 5});
    CHECK(copy->friendObject == copy->object->Child("Part"));
    CHECK(copy->friendObject->Get<TestWitness>()->friendObject == copy->object);
    // The copy is placed at (5, 5) and Part keeps its offset of (1, 2), which gives (6, 7).
    CHECK(copy->friendObject->Position() == Vector3(6, 7));
    CHECK(copy->object->GetName() == "Thing");
    CHECK_FALSE(thing->IsActiveInScene());

    // The template lies outside what is copied next, so the second copy must refer to the same
    // object.
    copy->friendObject = thing;
    CHECK(Instantiate(copy)->friendObject == thing);
}

TEST_CASE("Mistakes in a scene are reported with their place, and the rest loads") {
    Game game("- {object: A, TestWitnes: {}, TestWitness: {marc: 3, friendObject: ../Nobody}}\n- {object: B, layer: Defualt, At: 3}");
    const std::string log = game.TakeLog();
    CHECK(log.find("scenes/Test.scene:2: there is no component \"TestWitnes\"; did you mean \"TestWitness\"?") != std::string::npos);
    CHECK(log.find("there is no TestWitness field \"marc\"; did you mean \"mark\"?") != std::string::npos);
    CHECK(log.find("there is no object \"../Nobody\"") != std::string::npos);
    CHECK(log.find("did you mean \"Default\"?") != std::string::npos);
    CHECK(Object::Find("B"));
    DataReader::ForgetReports();
}

TEST_CASE("A field without a value starts at zero, whatever its memory held before") {
    Game game;
    // The second round may get the memory that the first left with a 7 in it, so a zero found
    // there by luck doesn't hide a missing reset.
    for (int i = 0; i < 2; ++i) {
        const Ref<TestForgetful> component = Object::Make("Thing")->Add<TestForgetful>();
        CHECK(component->number == 0);
        component->number = 7;
        component->object->Destroy();
        game.RunFrames(1);
    }
}
