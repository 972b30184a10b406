#include "Game.h"
#include "engine/core/Clock.h"
#include "engine/data/Register.h"

namespace {

class Walker : public Component {
    COMPONENT(Walker, Component)
public:
    std::string log;
    Routine current;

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
        if (times > 1) current = Again(times - 1);
    }
    Routine StopsItself() {
        co_await NextFrame();
        current.Stop();
        log += "last words ";
        co_await NextFrame();
        log += "never ";
    }
    Routine Throws() {
        co_await NextFrame();
        throw std::runtime_error("stumbled");
    }
};
REGISTER_COMPONENT(Walker)
}

TEST_CASE("Routines wait, wait for each other, and end with their object's activity") {
    Game game("- {object: A, Walker: {}}");
    Walker& walker = *Object::FindAny<Walker>();

    SUBCASE("waits") {
        Routine routine = walker.Outer();
        CHECK(walker.log == "start ");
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
        walker.object->SetActive(false);
        walker.object->SetActive(true);
        game.RunFrames(20);
        CHECK(walker.log == "start ");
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
    SUBCASE("an exception") {
        walker.Throws();
        game.RunFrames(2);
        CHECK(game.TakeLog().find("stumbled") != std::string::npos);
    }
    SUBCASE("a later call") {
        walker.After(0.05f, [&] { walker.log = "called"; });
        game.RunFrames(4);
        CHECK(walker.log == "called");
    }
}
