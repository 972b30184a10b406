/*
 * Checks that a timed state runs its end function exactly once, whichever way it ends. Begin takes
 * the state, an optional length and an optional function for the end, and the cases then let time
 * pass, end the state, or switch off or destroy its owner. The end functions count in timesWoken,
 * which all cases share and therefore set to 0 first.
 */
#include "Game.h"
#include "engine/data/Register.h"

namespace {

/// Outlives the one it is about.
int timesWoken = 0;

class TestSleeper : public Component {
    COMPONENT(TestSleeper, Component)
public:
    TimedState isAsleep;
    TimedState isYawning;

    void Sleep(float seconds) {
        Begin(isAsleep, seconds, [this] {
            // The state is already off when its end function runs, so that the function can begin
            // it or another one anew.
            CHECK_FALSE(isAsleep);
            ++timesWoken;
        });
    }
    /// Each leads to the other.
    void Doze() {
        // Each state lasts 0.1 seconds and a yawn's end counts, so the count rises at about 0.2
        // and 0.4 seconds: twice within 0.5.
        Begin(isAsleep, 0.1f, [this] { Yawn(); });
    }
    void Yawn() {
        Begin(isYawning, 0.1f, [this] {
            ++timesWoken;
            Doze();
        });
    }
    void Stumble() {
        Begin(isYawning, [] { throw std::runtime_error("stumbled"); });
    }
};
REGISTER_COMPONENT(TestSleeper)
}

TEST_CASE("A state ends exactly once, whatever comes first") {
    Game game("- {object: Bed, children: [{object: A, TestSleeper: {}}]}");
    TestSleeper& sleeper = *Object::FindAny<TestSleeper>();
    const Ref<Object> bed = Object::Find("Bed");
    timesWoken = 0;
    sleeper.Sleep(0.2f);
    game.RunSeconds(0.1f);
    REQUIRE(sleeper.isAsleep);
    REQUIRE(timesWoken == 0);

    SUBCASE("its time is up") { game.RunSeconds(0.15f); }
    SUBCASE("ended early") { sleeper.isAsleep.End(); }
    SUBCASE("the component is switched off") { sleeper.SetEnabled(false); }
    SUBCASE("the object is switched off") { bed->SetActive(false); }
    SUBCASE("the object is destroyed") {
        bed->Destroy();
        game.RunFrames(1);
    }
    SUBCASE("the component is destroyed") {
        sleeper.Destroy();
        game.RunFrames(1);
    }
    SUBCASE("its routines are stopped: it goes on") {
        sleeper.StopRoutines();
        CHECK(sleeper.isAsleep);
        game.RunSeconds(0.15f);
    }
    SUBCASE("another one's end fails") {
        // Both states end when the bed goes inactive. The exception from one must be logged
        // without keeping the other's end from being counted.
        sleeper.Stumble();
        bed->SetActive(false);
        CHECK(game.TakeLog().find("stumbled") != std::string::npos);
    }
    CHECK(timesWoken == 1);
    // A timer left over from an early end would fire in this time and count a second time.
    game.RunSeconds(0.3f);
    CHECK(timesWoken == 1);
}

TEST_CASE("A state can be renewed, last until it is ended, and lead to the next") {
    Game game("- {object: A, TestSleeper: {}}");
    TestSleeper& sleeper = *Object::FindAny<TestSleeper>();
    timesWoken = 0;

    SUBCASE("renewed") {
        sleeper.Sleep(0.2f);
        game.RunSeconds(0.15f);
        // About 0.05 seconds are left, so the renewed state lasts 0.15 more: still on after 0.1,
        // off after 0.2. The replaced end function isn't called, hence a count of 1.
        sleeper.Sleep(sleeper.isAsleep.SecondsLeft() + 0.1f);
        game.RunSeconds(0.1f);
        CHECK(sleeper.isAsleep);
        game.RunSeconds(0.1f);
        CHECK_FALSE(sleeper.isAsleep);
        CHECK(timesWoken == 1);
    }
    SUBCASE("without a time") {
        sleeper.Begin(sleeper.isAsleep);
        game.RunSeconds(5);
        CHECK(sleeper.isAsleep);
        sleeper.SetEnabled(false);
        CHECK_FALSE(sleeper.isAsleep);
    }
    SUBCASE("begun on a component that is off") {
        sleeper.SetEnabled(false);
        // On a component that is off, the state ends at once, and its end function still runs.
        sleeper.Sleep(1);
        CHECK_FALSE(sleeper.isAsleep);
        CHECK(timesWoken == 1);
    }
    SUBCASE("two that follow each other") {
        sleeper.Doze();
        game.RunSeconds(0.5f);
        CHECK(timesWoken == 2);
        // Here each end begins the other state, which on an inactive object ends at once too. The
        // two must not chase each other forever, and both have to be off afterwards.
        sleeper.object->SetActive(false);
        CHECK_FALSE(sleeper.isAsleep);
        CHECK_FALSE(sleeper.isYawning);
        CHECK(game.TakeLog() == "");
    }
}
