#include <chrono>
#include <thread>

#include "Game.h"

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
