/*
 * Lets coroutines of a test component run for a counted number of frames and compares the words
 * they leave in its log. A routine runs at once up to its first wait, so "start " is there before
 * a frame has passed. The handle that a call returns tells whether the routine still runs, can be
 * awaited by others and can stop it. The cases cover waiting, stopping from outside and inside,
 * exceptions, and objects that go inactive or are destroyed in between.
 */
#include "Game.h"
#include "engine/core/Clock.h"
#include "engine/data/Register.h"

namespace {

/// The log of the walker destroyed last.
std::string heardLast;

class TestHiker : public Component {
    COMPONENT(TestHiker, Component)
public:
    std::string log;
    Routine current;
    // Set from outside, it makes the next Frame destroy the object, so that the destruction falls
    // into the middle of a frame.
    bool goesNow = false;

    void Frame() override {
        if (goesNow) object->Destroy();
    }
    // The log dies with the component, so it is copied to where the test can still read it.
    void Destroyed() override { heardLast = log; }

    Routine Steps() {
        log += "start ";
        co_await Seconds(0.1f);
        log += "seconds ";
        co_await NextPhysicsStep();
        co_await EndOfFrame();
        log += "end ";
    }
    Routine Outer() {
        co_await Steps();
        log += "outer ";
    }
    Routine Again(int times) {
        co_await Seconds(-1);
        log += "again ";
        // This replaces the handle of the very routine that is running this line. The replacement
        // must not take away the body that is still being carried out.
        if (times > 1) current = Again(times - 1);
    }
    Routine StopsItself() {
        co_await NextFrame();
        // Stopping itself doesn't cut the body off here. It runs on to its next wait, which it
        // doesn't leave again.
        current.Stop();
        log += "last words ";
        co_await NextFrame();
        log += "never ";
    }
    Routine WaitsFor(Routine other) {
        co_await other;
        log += "arrived ";
    }
    Routine WaitsForMissing() {
        const Ref<Object> missing;
        // Using the empty Ref throws each time the condition is asked, and the message holds the
        // words "never set".
        co_await Until([missing] { return missing->IsActive(); });
        log += "never ";
    }
    Routine Throws() {
        co_await NextFrame();
        throw std::runtime_error("stumbled");
    }
};
REGISTER_COMPONENT(TestHiker)
}

// doctest runs the body anew for each SUBCASE, so each has its own Game and an empty log. The
// global heardLast is the exception.
TEST_CASE("Routines wait, wait for each other, and end with their object's activity") {
    Game game("- {object: A, TestHiker: {}}");
    TestHiker& walker = *Object::FindAny<TestHiker>();

    SUBCASE("waits") {
        Routine routine = walker.Outer();
        CHECK(walker.log == "start ");
        // With 0.02 seconds to a frame, 4 frames are 0.08 seconds, short of the 0.1 awaited; 8
        // frames are 0.16.
        game.RunFrames(4);
        CHECK(walker.log == "start ");
        game.RunFrames(4);
        CHECK(walker.log == "start seconds end outer ");
        CHECK_FALSE(routine);
        routine.Stop();
    }
    SUBCASE("stopped time") {
        TimeHold stop;
        stop.Hold();
        // The returned handle is dropped, and the routine goes on without it.
        walker.Steps();
        game.RunFrames(20);
        CHECK(walker.log == "start ");
        stop.Release();
        game.RunFrames(10);
        CHECK(walker.log == "start seconds end ");
    }
    SUBCASE("a routine that starts its successor") {
        walker.current = walker.Again(3);
        game.RunFrames(2);
        CHECK(walker.current);
        game.RunFrames(2);
        CHECK(walker.log == "again again again ");
        CHECK_FALSE(walker.current);
    }
    SUBCASE("stopped from inside") {
        walker.current = walker.StopsItself();
        game.RunFrames(4);
        CHECK(walker.log == "last words ");
    }
    SUBCASE("an object gone inactive") {
        walker.Steps();
        // Off and on without a frame between them is enough to end the routine, and being active
        // again doesn't bring it back.
        walker.object->SetActive(false);
        walker.object->SetActive(true);
        game.RunFrames(20);
        CHECK(walker.log == "start ");
        // Switching off the component alone neither stops its routines nor keeps new ones from
        // starting; the object's activity decides.
        walker.SetEnabled(false);
        walker.Steps();
        game.RunFrames(20);
        CHECK(walker.log == "start start seconds end ");

        game.TakeLog();
        walker.object->SetActive(false);
        CHECK_FALSE(walker.Steps());
        CHECK(walker.log == "start start seconds end ");
        CHECK(game.TakeLog().find("can't start") != std::string::npos);
    }
    SUBCASE("one that is called while its object leaves") {
        walker.object->Destroy();
        CHECK_FALSE(walker.Steps());
        CHECK(walker.log == "");
    }
    SUBCASE("several that wait for one") {
        const Routine slow = walker.After(0.05f, [] {});
        walker.WaitsFor(slow);
        walker.WaitsFor(slow);
        game.RunFrames(5);
        CHECK(walker.log == "arrived arrived ");
        Routine stopped = walker.After(5, [] {});
        walker.WaitsFor(stopped);
        // Stopping a routine counts as its end for those that wait, so the third "arrived " comes
        // long before the 5 seconds are over.
        stopped.Stop();
        game.RunFrames(1);
        CHECK(walker.log == "arrived arrived arrived ");
    }
    SUBCASE("an object destroyed in the frame in which its routine is due") {
        walker.After(0, [&] { walker.log += "called"; });
        walker.goesNow = true;
        game.RunFrames(1);
        CHECK(Object::Find("A") == nullptr);
        CHECK(heardLast == "");
    }
    SUBCASE("an exception") {
        walker.Throws();
        game.RunFrames(2);
        CHECK(game.TakeLog().find("stumbled") != std::string::npos);
        // One in a condition ends the routine that waits for it, and nothing else.
        const Routine lost = walker.WaitsForMissing();
        walker.After(0.03f, [&] { walker.log += "other "; });
        game.RunFrames(3);
        CHECK_FALSE(lost);
        CHECK(walker.log == "other ");
        CHECK(game.TakeLog().find("never set") != std::string::npos);
    }
    SUBCASE("a later call") {
        walker.After(0.05f, [&] { walker.log = "called"; });
        game.RunFrames(4);
        CHECK(walker.log == "called");
    }
}
