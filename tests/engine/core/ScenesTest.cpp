#include <chrono>
#include <thread>

#include "Game.h"
#include "engine/core/Clock.h"

TEST_CASE("A scene read in the background waits until it may take over") {
    Game game;
    game.Write("scenes/A scene with a long name.scene", "objects: [{object: Lamp}]");
    const Ref<SceneLoad> load = Scenes::LoadInBackground("A scene with a long name", true);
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
    CHECK(Object::Make("Dust")->GetScene() == Scenes::Active());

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
