/*
 * Checks the order in which an event calls its listeners, what happens when they add, remove or
 * raise in the middle of a raise, and what a removal accepts. TestBell and TestGong write what
 * reaches them into heard, so a test raises an event and compares that string. The last tests
 * raise a bell's own event, whose listeners come from scene text.
 */
#include "Game.h"
#include "engine/data/Register.h"

namespace {

class TestBell : public Component {
    COMPONENT(TestBell, Component)
public:
    Event<int> rung;
    std::string heard;

    void Hear(int times) { heard += std::to_string(times) + " "; }
    void HearNothing() { heard += "- "; }
    virtual void Answer(int) { heard += "bell "; }
};
REGISTER_COMPONENT(TestBell, FIELDS(rung), OPERATIONS(Hear, HearNothing))

class TestGong : public TestBell {
    COMPONENT(TestGong, TestBell)
public:
    void Answer(int) override { heard += "gong "; }
};
REGISTER_COMPONENT(TestGong)
}

TEST_CASE("Listeners may change the event that calls them") {
    Game game("- {object: A, TestGong: {}}\n- {object: B, TestBell: {}}");
    TestBell &a = *Object::Find("A")->Get<TestBell>(), &b = *Object::Find("B")->Get<TestBell>();
    Event<int> event;

    // The pointer to member keeps the call virtual, so a, which is a TestGong, hears "gong " and
    // not "bell ".
    event.Add(&a, &TestBell::Answer);
    event.Add(&b, [&](int value) {
        event.Add(&b, &TestBell::Hear);
        event.Remove(&a, &TestBell::Answer);
        if (value > 0) event.Raise(value - 1);
    });
    // Calls a, then the function, which adds Hear, removes a and raises 0. The inner raise calls
    // the Hear added before it began, giving "0 ". The Hear added during the inner raise waits for
    // a later one, and the outer raise calls neither, or b would have heard "1 " too.
    event.Raise(1);
    CHECK(a.heard == "gong ");
    CHECK(b.heard == "0 ");

    event.RaiseOnce(0);
    CHECK_FALSE(event.IsEmpty()); // what the function added while it was called

    event.Clear();
    event.Add(&b, &TestBell::Hear);
    // No frame is run before the check: a listener leaves the event as soon as its object is
    // destroyed.
    b.object->Destroy();
    CHECK(event.IsEmpty());
    CHECK(Listener<int>(&a, &TestBell::Hear) == Listener<int>(&a, &TestBell::Hear));
    CHECK_FALSE(Listener<int>(&a, &TestBell::Hear) == Listener<int>(&a, &TestBell::Answer));
}

TEST_CASE("Listeners that go in any order leave the others in theirs") {
    Event<> event;
    std::string heard;
    std::vector<Listener<>> listeners;
    for (char name = 'a'; name <= 'h'; ++name) listeners.push_back(Listener<>([&heard, name] { heard += name; }));
    for (const Listener<>& each : listeners) event.Add(each);
    // Takes out f, b, c, h and a. The second 2 names c again, which has gone already, and must
    // change nothing; d, e and g stay.
    for (const size_t place : {5, 1, 2, 7, 0, 2}) event.Remove(listeners[place]);
    event.Add(listeners[1]);
    event.Raise();
    CHECK(heard == "degb");
    for (const Listener<>& each : listeners) event.Remove(each);
    CHECK(event.IsEmpty());
}

TEST_CASE("Many listeners that go in any order leave the others in theirs") {
    Event<> event;
    std::vector<int> heard, expected;
    std::vector<Listener<>> listeners;
    for (int i = 0; i < 100; ++i) listeners.push_back(Listener<>([&heard, i] { heard.push_back(i); }));
    for (const Listener<>& each : listeners) event.Add(each);
    for (int i = 0; i < 100; ++i) {
        // 37 and 100 share no factor, so next takes each value from 0 to 99 once, scattered: 0,
        // 37, 74, 11 and so on.
        const int next = i * 37 % 100;
        if (next % 5 != 0) event.Remove(listeners[next]);
        else expected.push_back(next);
    }
    event.Add(listeners[1]);
    std::sort(expected.begin(), expected.end());
    // Listener 1 was taken out and added again, so it comes after the sorted ones.
    expected.push_back(1);
    event.Raise();
    CHECK(heard == expected);
}

TEST_CASE("A function written where a listener is to be removed doesn't compile: it would remove nothing") {
    const auto function = [](int) {};
    static_assert(std::constructible_from<KnownListener<int>, TestBell*, void (TestBell::*)(int)>);
    static_assert(std::constructible_from<KnownListener<int>, const Listener<int>&>);
    static_assert(!std::constructible_from<KnownListener<int>, TestBell*, decltype(function)>);
    static_assert(!std::constructible_from<KnownListener<int>, Listener<int>>);
}

TEST_CASE("Authored calls pass on what is sent, or the argument they name") {
    Game game(R"(
- object: A
  TestBell:
    rung: [{on: ../B, call: Hear}, {on: ../B, call: Hear, with: 7}, {on: ../B, call: HearNothing}]
- {object: B, TestBell: {}}
)");
    Object::Find("A")->Get<TestBell>()->rung.Raise(3);
    CHECK(Object::Find("B")->Get<TestBell>()->heard == "3 7 - ");
    CHECK(game.TakeLog() == "");
}

TEST_CASE("A call to an operation that isn't there is reported with the nearest one") {
    Game game("- {object: A, TestBell: {rung: [{on: ., call: Heer}]}}");
    CHECK(game.TakeLog().find("scenes/Test.scene:2: there is no operation \"Heer\"; did you mean \"Hear\"?") != std::string::npos);
    Object::Find("A")->Get<TestBell>()->rung.Raise(3);
    DataReader::ForgetReports();
}
