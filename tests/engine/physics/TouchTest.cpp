/*
 * Plays small scenes and compares, as one string, the order in which touching colliders are told
 * about each other. The feelers append to the shared log `calls`; Run empties it, lets frames pass
 * and hands back what has come together, so a test reads as a row of moves and expected strings. A
 * pair has two entries when both sides listen, which shows who was told as well as when. The order
 * of the runs matters, since a lasting touch is told differently from a new one.
 */
#include <algorithm>

#include "Game.h"
#include "engine/core/Instantiate.h"
#include "engine/core/Layers.h"
#include "engine/data/Register.h"
#include "engine/physics/Body.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/CircleCollider.h"

namespace {

std::string calls;
std::string TakeCalls() { return std::exchange(calls, ""); }

/// Writes down what it is told: "A+B" when B comes, "A=B" while it stays, "A-B" when it goes; in brackets for solid
/// contacts. Can do something during a call.
class TestFeeler : public Component {
    COMPONENT(TestFeeler, Component)
public:
    // Runs after the entry is written, so what a handler causes stands behind the call that caused
    // it: "A+B B.off". Left empty, it does nothing.
    std::function<void(const std::string&, Ref<Collider>)> during;

    void Disabled() override { calls += object->GetName() + ".off "; }
    void TriggerEnter(Ref<Collider> other) override { Note("+", other); }
    void TriggerStay(Ref<Collider> other) override { Note("=", other); }
    void TriggerLeave(Ref<Collider> other) override { Note("-", other); }
    void ContactBegin(Ref<Collider> other) override { Note("(+)", other); }
    void ContactStay(Ref<Collider> other) override { Note("(=)", other); }
    void ContactEnd(Ref<Collider> other) override { Note("(-)", other); }

private:
    void Note(const std::string& call, const Ref<Collider>& other) {
        calls += object->GetName() + call + other->object->GetName() + " ";
        if (during) during(call, other);
    }
};
REGISTER_COMPONENT(TestFeeler)

class TestFirstFrameNoter : public Component {
    COMPONENT(TestFirstFrameNoter, Component)
public:
    void FirstFrame() override { calls += object->GetName() + ".first "; }
    void TriggerEnter(Ref<Collider>) override { calls += object->GetName() + ".enter "; }
};
REGISTER_COMPONENT(TestFirstFrameNoter)

class TestMaker : public Component {
    COMPONENT(TestMaker, Component)
public:
    std::function<void()> action;
    void PhysicsStep() override {
        if (action) std::exchange(action, nullptr)();
    }
};
REGISTER_COMPONENT(TestMaker)

/// What is told during the next frames, each of which has one step.
std::string Run(Game& game, int frames = 1) {
    // Drops what the test itself caused since the last run. That is why an object switched off by
    // hand leaves no ".off" in the expected strings, while one that is destroyed does: it goes
    // during the frame.
    calls.clear();
    game.RunFrames(frames);
    return TakeCalls();
}

void SetLayers(const std::string& layers) {
    std::string error;
    DataReader reader("test");
    Layers::Read(DataNode::Parse(layers, error), reader);
}
}

TEST_CASE("All pairs are told, whatever moves them and whether they are solid") {
    struct Case {
        const char* a;
        const char* b;
        bool isTrigger;
    };
    // One trigger side makes the pair a trigger pair: in the second row A alone is one, and both
    // are told "+" instead of "(+)". Several rows have no Body, or a kinematic one against a
    // static one, and must be told just the same.
    const Case cases[]{
        {"BoxCollider: {isTrigger: true}", "BoxCollider: {isTrigger: true}", true},
        {"BoxCollider: {isTrigger: true}", "CircleCollider: {}", true},
        {"BoxCollider: {isTrigger: true}, Body: {}", "PolygonCollider: {}, Body: {kind: Kinematic}", true},
        {"BoxCollider: {isTrigger: true}", "EdgeCollider: {}, Body: {}", true},
        {"BoxCollider: {}", "CircleCollider: {}", false},
        {"BoxCollider: {}, Body: {kind: Kinematic}", "CircleCollider: {}", false},
        {"BoxCollider: {}, Body: {kind: Kinematic}", "CircleCollider: {}, Body: {kind: Static}", false},
        {"BoxCollider: {}, Body: {mass: 1000000}", "CircleCollider: {}, Body: {kind: Kinematic}", false},
        {"BoxCollider: {}", "CircleCollider: {}, Body: {}", false},
    };
    for (const Case& each : cases) {
        CAPTURE(each.a);
        CAPTURE(each.b);
        Game game("- {object: A, TestFeeler: {}, " + std::string(each.a) + "}\n- {object: B, at: [5, 0], TestFeeler: {}, " + each.b + "}");
        CHECK(Run(game, 2) == "");
        const Ref<Object> b = Object::Find("B");
        b->SetPosition(Vector2(0.9f, 0));
        const std::string first = each.isTrigger ? "A+B B+A " : "A(+)B B(+)A ";
        CHECK(Run(game) == first);
        // Solid ones may be pushed out of each other by and by.
        b->SetPosition(Vector2(0.9f, 0));
        CHECK(Run(game) == (each.isTrigger ? "A=B B=A " : "A(=)B B(=)A "));
        b->SetPosition(Vector2(5, 0));
        CHECK(Run(game) == (each.isTrigger ? "A-B B-A " : "A(-)B B(-)A "));
        b->SetPosition(Vector2(0.9f, 0));
        CHECK(Run(game) == first);
    }
}

TEST_CASE("A touch ends when a side goes away for any reason, and begins anew when it is back") {
    Game game(R"(
- {object: A, TestFeeler: {}, BoxCollider: {isTrigger: true}}
- {object: Holder, children: [{object: B, TestFeeler: {}, CircleCollider: {}, Body: {}}]}
)");
    CHECK(Run(game) == "A+B B+A ");
    const Ref<Object> a = Object::Find("A"), b = Object::Find("B");
    const Ref<CircleCollider> collider = b->Get<CircleCollider>();

    // Doctest runs the test case from the top for each subcase, so each begins with the touch just
    // made.
    SUBCASE("collider disabled") {
        collider->SetEnabled(false);
        CHECK(Run(game) == "A-B B-A ");
        collider->SetEnabled(true);
        CHECK(Run(game) == "A+B B+A ");
    }
    SUBCASE("object inactive") {
        b->Parent()->SetActive(false);
        // B is told although it is inactive: its own end of the touch isn't kept back until it
        // returns.
        CHECK(Run(game) == "A-B B-A ");
        b->Parent()->SetActive(true);
        CHECK(Run(game) == "A+B B+A ");
    }
    SUBCASE("off and on again between two steps") {
        b->SetActive(false);
        b->SetActive(true);
        // Both changes come before the next step, yet the pair counts as new: a full leave and
        // enter, not "=".
        CHECK(Run(game) == "A-B B-A A+B B+A ");
    }
    SUBCASE("destroyed: only the other side is told, while it can still look") {
        bool couldLook = false;
        a->Get<TestFeeler>()->during = [&](const std::string&, Ref<Collider> other) { couldLook = other->object->GetName() == "B"; };
        b->Parent()->Destroy();
        // B is already off when the leave is told, and hears nothing itself. A's handler still
        // gets a collider whose object has its name, and the leave comes once.
        CHECK(Run(game) == "B.off A-B ");
        CHECK(couldLook);
        CHECK(Run(game) == "");
    }
    SUBCASE("destroyed while inactive") {
        b->SetActive(false);
        b->Destroy();
        CHECK(Run(game) == "A-B ");
    }
    SUBCASE("only the collider is destroyed") {
        collider->Destroy();
        CHECK(Run(game) == "A-B B-A ");
    }
    SUBCASE("the body is taken off: still touching") {
        b->Get<Body>()->Destroy();
        // The collider outlives the body it belonged to, and losing it costs neither a leave nor
        // an enter.
        CHECK(Run(game, 2) == "A=B B=A A=B B=A ");
    }
}

TEST_CASE("A trigger that is switched off keeps in mind who is inside, and tells what has changed when it is back") {
    Game game(R"(
- {object: A, TestFeeler: {}, BoxCollider: {isTrigger: true}}
- {object: B, TestFeeler: {}, CircleCollider: {}, Body: {}}
)");
    CHECK(Run(game) == "A+B B+A ");
    const Ref<Object> a = Object::Find("A"), b = Object::Find("B");
    SUBCASE("nothing has changed") {
        a->SetActive(false);
        a->SetActive(true);
        // The two sides differ. B sees A go and come back; A, the trigger that was off, has had B
        // in mind all along and gets a plain stay.
        CHECK(Run(game) == "B-A B+A A=B ");
        a->SetActive(false);
        CHECK(Run(game, 3) == "B-A ");
        a->SetActive(true);
        CHECK(Run(game, 2) == "B+A A=B A=B B=A ");
    }
    SUBCASE("one has gone, another has come") {
        a->Get<Collider>()->SetEnabled(false);
        b->SetPosition(Vector2(5, 0));
        Instantiate(b, {0, 0})->SetName("C");
        CHECK(Run(game) == "B-A ");
        a->Get<Collider>()->SetEnabled(true);
        // B heard of the end while A was off. A catches up now: first B's leave, then the newcomer
        // C.
        CHECK(Run(game) == "A-B A+C C+A ");
    }
    SUBCASE("one is destroyed meanwhile: he can still be looked at") {
        a->SetActive(false);
        CHECK(Run(game) == "B-A ");
        bool couldLook = false;
        a->Get<TestFeeler>()->during = [&](const std::string&, Ref<Collider> other) { couldLook = other->object->GetName() == "B"; };
        b->Destroy();
        // A is off, yet it is told in the very frame in which B goes, so its return below brings
        // nothing more.
        CHECK(Run(game) == "B.off A-B ");
        CHECK(couldLook);
        a->SetActive(true);
        CHECK(Run(game) == "");
    }
    SUBCASE("it is solid when it is back") {
        a->SetActive(false);
        a->Get<Collider>()->isTrigger = false;
        a->SetActive(true);
        // What A kept in mind was a trigger touch, so that ends as one before the solid contact
        // begins.
        CHECK(Run(game) == "A-B B-A A(+)B B(+)A ");
    }
    SUBCASE("destroyed while off") {
        a->SetActive(false);
        a->Destroy();
        CHECK(Run(game, 2) == "B-A ");
    }
}

TEST_CASE("A touching pair is reported anew when it becomes solid or a trigger, and stays when its form changes") {
    Game game(
        "- {object: A, TestFeeler: {}, BoxCollider: {}}\n- {object: B, at: [0.9, 0], TestFeeler: {}, CircleCollider: {}, Body: {mass: 1e6, smooth: false}}");
    const Ref<BoxCollider> a = Object::Find("A")->Get<BoxCollider>();
    const auto run = [&] {
        // Solid ones are pushed apart.
        Object::Find("B")->SetPosition(Vector2(0.9f, 0));
        return Run(game);
    };
    CHECK(run() == "A(+)B B(+)A ");
    a->isTrigger = true;
    // The change of kind is told as an end in the old form and a beginning in the new, within one
    // step.
    CHECK(run() == "A(-)B B(-)A A+B B+A ");
    a->size = {1.2f, 1};
    CHECK(run() == "A=B B=A ");
    a->object->SetScale({-1.5f, 1, 0});
    CHECK(run() == "A=B B=A ");
    a->isTrigger = false;
    CHECK(run() == "A-B B-A A(+)B B(+)A ");
    a->object->SetScale({1.4f, 1, 1});
    CHECK(run() == "A(=)B B(=)A ");
    // Under the scale of 1.4 the box is now 0.14 wide and reaches 0.07 to the side, too little for
    // B at 0.9.
    a->size = {0.1f, 0.1f};
    CHECK(run() == "A(-)B B(-)A ");
}

TEST_CASE("Layers say who meets, and a change counts from the next step") {
    Game game(
        "- {object: A, TestFeeler: {}, BoxCollider: {}}\n- {object: B, at: [0.9, 0], TestFeeler: {}, CircleCollider: {}, Body: {mass: 1e6, smooth: false}}");
    // The pair of Default and Roll stands in the first list only; Roll's own is empty. One mention
    // is enough, as the stay after the change to Roll shows.
    SetLayers("{Default: [Default, Roll], Roll: [], Ghost: []}");
    const Ref<Object> b = Object::Find("B");
    for (const bool isTrigger : {false, true}) {
        CAPTURE(isTrigger);
        Object::Find("A")->Get<Collider>()->isTrigger = isTrigger;
        const auto run = [&] {
            b->SetPosition(Vector2(0.9f, 0));
            return Run(game);
        };
        // Not compared, as it differs: the first round begins a contact, the second turns the
        // solid one into a trigger. Afterwards both rounds go on from a lasting touch.
        run();
        b->SetLayer(Layers::Find("Roll"));
        CHECK(run() == (isTrigger ? "A=B B=A " : "A(=)B B(=)A "));
        b->SetLayer(Layers::Find("Ghost"));
        CHECK(run() == (isTrigger ? "A-B B-A " : "A(-)B B(-)A "));
        CHECK(run() == "");
        b->SetLayer(0);
        CHECK(run() == (isTrigger ? "A+B B+A " : "A(+)B B(+)A "));
    }
}

TEST_CASE("Solid contacts are told to the body's object too, triggers only to the collider's own") {
    Game game(R"(
- {object: Wall, at: [5, 0], BoxCollider: {}}
- {object: Area, at: [5, 3], BoxCollider: {isTrigger: true}}
- object: Hero
  TestFeeler: {}
  Body: {mass: 1e6}
  CircleCollider: {isTrigger: true, radius: 3}
  children: [{object: Foot, TestFeeler: {}, BoxCollider: {}}, {object: Nose, at: [0, 3], TestFeeler: {}, BoxCollider: {isTrigger: true}}]
)");
    // Its own parts don't count.
    CHECK(Run(game, 2) == "");
    Object::Find("Hero")->SetPosition(Vector2(4.1f, 0));
    // Foot has no body of its own, so its contact is told to Foot and then to Hero, who has the
    // body. Nose's trigger goes to Nose alone; "Hero+Wall" and "Hero+Area" come from Hero's own
    // circle.
    CHECK(Run(game) == "Hero+Wall Foot(+)Wall Hero(+)Wall Hero+Area Nose+Area ");

    // A part moves to another body, and listens there.
    const Ref<Object> cart = Object::Make("Cart");
    cart->Add<Body>()->mass = 1e6f;
    cart->Add<TestFeeler>();
    Object::Find("Foot")->SetParent(cart);
    const std::string after = Run(game);
    // The contact with the wall has lasted, so the new listener on Cart joins with a stay. Foot
    // and Hero belong to two bodies since the move, so now they do meet.
    CHECK(after.find("Cart(=)Wall") != std::string::npos);
    CHECK(after.find("Foot+Hero") != std::string::npos);
}

TEST_CASE("Without a body, an object and its parts don't touch each other either") {
    Game game(R"(
- {object: Hero, TestFeeler: {}, BoxCollider: {}, BoxCollider 2: {isTrigger: true}, children: [{object: Nose, TestFeeler: {}, BoxCollider: {isTrigger: true}}]}
)");
    CHECK(Run(game, 2) == "");
    Object::Find("Nose")->SetParent(nullptr);
    CHECK(Run(game) != "");
}

TEST_CASE("Handlers may do anything to the things that touch") {
    Game game(R"(
- {object: A, TestFeeler: {}, BoxCollider: {isTrigger: true}}
- {object: B, TestFeeler: {}, BoxCollider: {isTrigger: true}}
- {object: C, TestFeeler: {}, BoxCollider: {isTrigger: true}}
)");
    const Ref<Object> a = Object::Find("A"), b = Object::Find("B"), c = Object::Find("C");
    std::function<void()> action;
    // Emptied before it runs, so the action happens in one call to A and not again in later ones
    // of the same step.
    a->Get<TestFeeler>()->during = [&](const std::string&, Ref<Collider>) {
        if (action) std::exchange(action, nullptr)();
    };
    SUBCASE("destroy the other: no more calls about it, and no leave without an enter") {
        action = [&] { b->Destroy(); };
        // A has heard "A+B", so it gets the leave. C has not heard of B, and gets neither.
        CHECK(Run(game) == "A+B A+C C+A B.off A-B ");
    }
    SUBCASE("destroy itself") {
        action = [&] { a->Destroy(); };
        CHECK(Run(game) == "A+B B+C C+B A.off ");
        CHECK(Run(game) == "B=C C=B ");
    }
    SUBCASE("switch the other off and on") {
        action = [&] {
            b->SetActive(false);
            b->SetActive(true);
        };
        // Switching off works at once, as ".off" inside the step shows. B's remaining calls are
        // dropped, and in the next step A alone gets a leave, because A alone had an enter.
        CHECK(Run(game) == "A+B B.off A+C C+A ");
        CHECK(Run(game) == "A-B A+B B+A B+C C+B A=C C=A ");
    }
    SUBCASE("teleport itself") {
        action = [&] { a->SetPosition(Vector2(50, 0)); };
        // The touches of this step are told to the end although A is already far off; the leaves
        // follow in the next step.
        CHECK(Run(game) == "A+B B+A A+C C+A B+C C+B ");
        CHECK(Run(game) == "A-B B-A A-C C-A B=C C=B ");
    }
    SUBCASE("change into a solid one that has no layer to meet on") {
        SetLayers("{Default: [Default], Ghost: []}");
        action = [&] {
            a->Get<Collider>()->isTrigger = false;
            a->SetLayer(1);
        };
        Run(game);
        // A is solid by now, but its touches began as trigger ones and end in that form.
        CHECK(Run(game) == "A-B B-A A-C C-A B=C C=B ");
    }
    SUBCASE("switch another off while touches last, and while they end") {
        game.RunFrames(1);
        action = [&] { c->SetActive(false); };
        CHECK(Run(game) == "A=B C.off B=A ");
        // A and B hear that C is gone. C, a trigger that is off, keeps them in mind and is told
        // nothing.
        CHECK(Run(game) == "A-C B-C A=B B=A ");
        c->SetActive(true);
        game.RunFrames(1);
        a->SetPosition(Vector2(50, 0));
        action = [&] { c->SetActive(false); };
        CHECK(Run(game) == "A-B C.off B-A A-C B-C ");
        CHECK(Run(game) == "");
    }
    SUBCASE("make more") {
        action = [&] { Instantiate(c, {0.5f, 0})->SetName("D"); };
        Run(game);
        const std::string next = Run(game);
        CHECK(next.find("A+D D+A B+D D+B C+D D+C ") != std::string::npos);
    }
}

TEST_CASE("What is made in a step has its first frame before its first touch") {
    Game game("- {object: Area, BoxCollider: {isTrigger: true}, TestMaker: {}}");
    Object::FindAny<TestMaker>()->action = [] {
        const Ref<Object> shot = Object::Make("Shot");
        shot->Add<CircleCollider>();
        shot->Add<TestFirstFrameNoter>();
    };
    CHECK(Run(game) == "Shot.first Shot.enter ");
}

TEST_CASE("Disabled components and late listeners are told too") {
    Game game("- {object: A, TestFeeler: {enabled: false}, BoxCollider: {}}\n- {object: B, BoxCollider: {}}\n- {object: C, at: [0.5, 0], BoxCollider: {}}");
    game.TakeLog();
    Object::Find("A")->Get<TestFeeler>()->SetEnabled(false);
    CHECK(Run(game) == "A(+)B A(+)C ");
    Object::Find("B")->Add<TestFeeler>();
    // B joins the touch with A in the middle, so it hears a stay. Its touch with C has had no
    // listener on either side, and is told as begun.
    CHECK(Run(game) == "B(+)C A(=)B B(=)A A(=)C ");
}

TEST_CASE("A fast shot's short contact is told") {
    Game game(R"(
- {object: Wall, at: [3, 0], BoxCollider: {size: [0.1, 5]}}
- {object: Shot, TestFeeler: {}, CircleCollider: {radius: 0.1}, Body: {velocity: [90, 0]}}
)");
    // At 90 a second, a sixtieth of a second would carry the shot 1.5 units, fifteen times the
    // wall's thickness. It has to be stopped and told all the same.
    const std::string told = Run(game, 5);
    CHECK(told.find("Shot(+)Wall") != std::string::npos);
    CHECK(Object::Find("Shot")->Position().x < 3);
}

TEST_CASE("A part added to a body that has just moved lies where it is seen") {
    Game game("- {object: Hero, Body: {kind: Kinematic}}\n- {object: Ball, at: [20, 0], TestFeeler: {}, CircleCollider: {}, Body: {}}");
    CHECK(Run(game) == "");
    const Ref<Object> hero = Object::Find("Hero");
    hero->SetPosition(Vector2(21, 0));
    // No step comes between the move and the new part. Hat has to lie around 21, from 20.25 to
    // 21.75, to meet Ball at 20; around Hero's old place it would meet nothing.
    const Ref<Object> hat = Object::Make("Hat", hero);
    hat->Add<BoxCollider>()->size = {1.5f, 1};
    CHECK(Run(game) == "Ball(+)Hat ");
}

TEST_CASE("Colliders follow their objects: moved by a parent, mirrored, squeezed to nothing") {
    Game game(R"(
- {object: Bell, at: [3, 0], TestFeeler: {}, BoxCollider: {isTrigger: true, size: [0.2, 0.2]}}
- object: Hero
  Body: {}
  children: [{object: Arm, BoxCollider: {offset: [-3, 0], size: [0.2, 0.2]}}]
)");
    const Ref<Object> hero = Object::Find("Hero"), arm = Object::Find("Arm");
    CHECK(Run(game) == "");
    // Mirrored, the offset of -3 becomes 3, which is where Bell hangs.
    hero->SetScale({-1, 1, 1});
    CHECK(Run(game) == "Bell+Arm ");
    arm->SetLocalPosition({0, 1});
    CHECK(Run(game) == "Bell-Arm ");
    hero->SetPosition(Vector2(0, -1));
    CHECK(Run(game) == "Bell+Arm ");
    hero->SetScale({0, 0, 0});
    CHECK(Run(game) == "Bell-Arm ");
    hero->SetScale({-1, 1, 0});
    CHECK(Run(game) == "Bell+Arm ");
    // This time the body moves by its own speed instead of by SetPosition, and the arm must go
    // with it within one frame.
    hero->Get<Body>()->velocity = {0, 50};
    CHECK(Run(game) == "Bell-Arm ");
}
