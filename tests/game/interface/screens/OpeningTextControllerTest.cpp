/*
 * Plays the opening scene frame by frame and measures how long it stays active when left alone,
 * touched or given a key. The lambda counts frames until another scene takes over, each subcase
 * bounds the result, and all of them must end on the title screen.
 */
#include "game/interface/screens/OpeningTextController.h"

#include <chrono>
#include <thread>

#include "Game.h"
#include "engine/input/Input.h"

TEST_CASE("The first words stay three seconds, or until the player has read them") {
    Game game;
    Scenes::Load("OpeningText");
    game.RunFrames(2);
    const auto secondsUntilNext = [&] {
        int frames = 0;
        // A frame counts as 0.02 seconds, so the cap of 500 frames yields 10, which breaks either
        // upper bound if the scene never changes.
        for (; frames < 500 && Scenes::ActiveName() == "OpeningText"; ++frames) {
            game.RunFrames(1);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return static_cast<float>(frames) * 0.02f;
    };
    SUBCASE("by themselves") {
        const float seconds = secondsUntilNext();
        CHECK(seconds > 3.4f);
        CHECK(seconds < 4.5f);
    }
    SUBCASE("tapped") {
        Input::InjectTouch(1, Touch::Phase::Began, {100, 100});
        CHECK(secondsUntilNext() < 3);
    }
    SUBCASE("a key") {
        Input::InjectKey("keyboard/space", true);
        CHECK(secondsUntilNext() < 3);
    }
    CHECK(Scenes::ActiveName() == "TitleScreen");
}
