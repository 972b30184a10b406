/*
 * Calls the haptics and compares two outcomes: the pulses the phone is told to make, and the
 * rumbles queued for a gamepad. Pulses listens to the first, currentRumbles holds the second.
 */
#include "game/core/input/HapticsController.h"

#include "Game.h"
#include "GameScene.h"
#include "engine/platform/Vibrator.h"
#include "game/core/input/PlayerInputController.h"
#include "game/core/input/VirtualInput.h"
#include "game/save/SaveManager.h"

namespace {

struct Pulses {
    std::vector<std::pair<int, int>> felt;
    Pulses() {
        Vibrator::Pulsed().Add(Listener<int, int>([this](int milliseconds, int strength) { felt.push_back({milliseconds, strength}); }));
    }
    // The listener holds a pointer to this object, so it has to go first. Clear drops the
    // listeners of others too, so only one Pulses may live at a time.
    ~Pulses() { Vibrator::Pulsed().Clear(); }
};
const std::string PlayScene = GameSceneWithDevices();
}

TEST_CASE("A phone vibrates while it is played by touch, and a setting turns everything off") {
    Game game(PlayScene);
    game.RunFrames(1);
    VirtualInput::SetInputToTouch(false);
    Pulses phone;
    const auto rumbles = [] { return PlayerInputController::currentRumbles.size(); };

    HapticsController::PerformHaptic(0.5f);
    HapticsController::PerformCustomHaptic(1, 0.25f, 0.5f);
    HapticsController::PerformGamepadOnlyRumble(1, 0.25f, 0.5f);
    // Strength is scaled to 255 and cut off: 0.5 gives 127. Durations become milliseconds: 0.25
    // seconds give 250. The gamepad-only call leaves no pulse but does count among the three
    // rumbles, none of which can run out, as no frame passes.
    CHECK(phone.felt == std::vector<std::pair<int, int>>{{10, 127}, {250, 255}});
    CHECK(rumbles() == 3);

    VirtualInput::SetInputToTouch(true);
    HapticsController::PerformHaptic(1);
    CHECK(phone.felt.size() == 2);
    CHECK(rumbles() == 4);

    VirtualInput::SetInputToTouch(false);
    // The saved setting takes effect through the refresh. Then neither list grows any more.
    SaveManager::SetHapticsEnabledMode(0);
    HapticsController::RefreshHapticsEnabled();
    HapticsController::PerformHaptic(1);
    CHECK(phone.felt.size() == 2);
    CHECK(rumbles() == 4);
}

TEST_CASE("The beats of a death are felt in every scene") {
    Game game(PlayScene);
    for (int scene = 0; scene < 2; ++scene) {
        game.RunFrames(1);
        VirtualInput::SetInputToTouch(false);
        Pulses phone;
        HapticsController::PerformPlayerDeathHaptics();
        game.RunSeconds(3);
        // Stops here on a wrong count, since front and back need a filled list.
        REQUIRE(phone.felt.size() == 17);
        CHECK(phone.felt.front() == std::pair(5, 51));
        CHECK(phone.felt.back() == std::pair(40, 20));
        // The second round fails if the beats hang on something that went away with the first
        // scene.
        Scenes::Load("Test");
        game.RunFrames(1);
    }
}
