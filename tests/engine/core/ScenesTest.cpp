/*
 * Checks how scenes replace, join and leave each other, using small scene files that each case
 * writes into the game's data. After a request to Scenes the cases run frames before they look for
 * the objects, since an added scene isn't there until a frame has passed. They also check which
 * scene an object belongs to, what survives a removal, and what is reported when a scene can't be
 * read.
 */
#include <chrono>
#include <thread>

#include "Game.h"
#include "engine/core/Clock.h"
#include "engine/data/Register.h"

namespace {
/// Leaves others behind, as something that breaks into parts that break.
class TestSplinter : public Component {
    COMPONENT(TestSplinter, Component)
public:
    int splinters = 0;

    // Each one makes its successor while it is going itself: 5 leaves 4, then 3, 2, 1 and 0, which
    // makes none. A start of 1000000 stands for a chain that practically doesn't end.
    void Disabled() override {
        if (splinters > 0) Object::Make("Splinter")->Add<TestSplinter>()->splinters = splinters - 1;
    }
};
REGISTER_COMPONENT(TestSplinter, FIELDS(splinters))
}

TEST_CASE("A scene read in the background waits until it may take over") {
    Game game;
    game.Write("scenes/A scene with a long name.scene", "objects: [{object: Lamp}]");
    const Ref<SceneLoad> load = Scenes::LoadInBackground("A scene with a long name", true);
    // Reading in the background takes real time, so each round sleeps a real millisecond besides
    // running a frame. After 2000 rounds it gives up, and a load that hangs fails the check and
    // doesn't hang the test.
    const auto runUntil = [&](auto&& happened) {
        for (int i = 0; i < 2000 && !happened(); ++i) {
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            game.RunFrames(1);
        }
        return happened();
    };
    CHECK(runUntil([&] { return load->IsReady(); }));
    CHECK(Scenes::ActiveName() == "Test");
    load->Allow();
    // The Ref turns empty once the scene has taken over, which serves as the sign that loading is
    // done.
    CHECK(runUntil([&] { return !load; }));
    CHECK(Scenes::ActiveName() == "A scene with a long name");
    CHECK(Object::Find("Lamp"));
}

TEST_CASE("A scene comes beside the running one, and goes but for what has moved out of it") {
    Game game(" [{object: Player}]");
    game.Write("scenes/Dream.scene", "objects: [{object: Bed}, {object: Kite}]");
    game.Write("scenes/Next.scene", "objects: [{object: Door}]");
    Clock::SetTimeScale(0.5f);
    CHECK(Scenes::Add("Dream"));
    CHECK_FALSE(Object::Find("Bed"));
    game.RunFrames(1);
    CHECK(Scenes::ActiveName() == "Test");
    CHECK(Clock::TimeScale() == 0.5f);
    REQUIRE(Object::Find("Bed"));
    CHECK(Object::Find("Bed")->GetScene() == Scenes::Find("Dream"));
    // New objects go to the active scene, not to the one added last.
    CHECK(Object::Make("Dust")->GetScene() == Scenes::Active());

    // A new parent takes the kite into the player's scene, so the removal of "Dream" passes it by.
    Object::Find("Kite")->SetParent(Object::Find("Player"));
    Scenes::Remove("Dream");
    game.RunFrames(1);
    CHECK_FALSE(Scenes::Find("Dream"));
    CHECK_FALSE(Object::Find("Bed"));
    CHECK(Object::Find("Kite"));

    Scenes::Add("Dream");
    game.RunFrames(1);
    Scenes::Load("Next");
    game.RunFrames(1);
    CHECK(Object::Find("Door"));
    CHECK_FALSE(Object::Find("Bed"));
    CHECK_FALSE(Scenes::Find("Dream"));

    CHECK_FALSE(Scenes::Add("Draem"));
    CHECK(game.TakeLog().find("Draem") != std::string::npos);
}

TEST_CASE("Nothing is left of a scene that has ended, and nothing that was asked of it") {
    Game game("- {object: Vase, TestSplinter: {splinters: 5}}\n- {object: Fountain, TestSplinter: {splinters: 1000000}}");
    game.Write("scenes/Next.scene", "objects: [{object: Door}]");
    game.RunFrames(1);
    Scenes::Load("Next");
    game.RunFrames(1);
    CHECK(Object::Find("Door"));
    CHECK_FALSE(Object::Find("Splinter"));

    // The removal is meant for the scene now running. It must not strike the new one of the same
    // name, and the second frame would show a request left over.
    Scenes::Remove("Next");
    Scenes::Load("Next");
    game.RunFrames(2);
    CHECK(Object::Find("Door"));
}

TEST_CASE("The game doesn't start without its first scene") {
    Game game;
    game.Stop();
    for (const char* const content : {"objects: [{object: Door]", ""}) {
        game.Write("scenes/Test.scene", content);
        game.Start();
        CHECK_FALSE(game.IsRunning());
        CHECK(game.TakeLog().find("scenes/Test.scene: ") != std::string::npos);
        game.Stop();
    }
}
