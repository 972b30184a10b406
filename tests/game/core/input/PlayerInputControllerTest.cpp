/*
 * Feeds keys, mouse and sticks into a running scene and checks what the game makes of them: axes,
 * rolls, slashes, pauses and rumbles. A test component in the scene records what gameplay code
 * would see in its physics steps and frames. Input is injected first and acts in the frames run
 * after it, so the number of frames between two checks is part of what is tested. A frame lasts a
 * fiftieth of a second.
 */
#include "game/core/input/PlayerInputController.h"

#include "Game.h"
#include "GameScene.h"
#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/input/Input.h"
#include "game/core/input/HapticsController.h"
#include "game/core/input/VirtualInput.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/player/PlayerSlash.h"
#include "game/core/scene/SceneEvents.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/interface/screens/PauseController.h"
#include "game/save/SaveManager.h"

namespace {

/// Stands where the hero does: it notes what it could move by in each physics step, and the rolls it sees.
class TestStroller : public Component {
    COMPONENT(TestStroller, Component)
public:
    std::vector<float> steps;
    int rolls = 0;

    void PhysicsStep() override { steps.push_back(VirtualInput::GetAxis("ControllerHorizontal")); }
    void Frame() override { rolls += VirtualInput::GetButtonDown("Roll"); }
};
REGISTER_COMPONENT(TestStroller)

const std::string PlayScene = GameSceneWithDevices("- {object: TestStroller, TestStroller: {}}");

// Holds the key for one frame and lets it go for another, so that the next call is a new press.
// This takes 0.04 seconds, which tests with exact times have to count in.
void Press(Game& game, const std::string& key) {
    Input::InjectKey(key, true);
    game.RunFrames(1);
    Input::InjectKey(key, false);
    game.RunFrames(1);
}
}

TEST_CASE("A push of the stick acts in the next physics step, a slash at once, and a roll after one step") {
    Game game(PlayScene);
    game.RunSeconds(1);
    const Ref<TestStroller> stroller = Object::FindAny<TestStroller>();
    // Drops the steps of the first second, so that the list shows only what comes after the keys.
    stroller->steps.clear();
    int slashes = 0;
    SceneEvents::playerSlashEvent.Add(&*stroller, [&](Ref<PlayerSlash>) { ++slashes; });
    Input::InjectKey("keyboard/space", true);
    Input::InjectKey("keyboard/d", true);
    Input::InjectKey("keyboard/k", true);
    game.RunFrames(1);
    // One frame holds one physics step, and that step already sees the full push. The roll has to
    // wait for the next frame.
    CHECK(stroller->steps == std::vector<float>{1});
    CHECK(stroller->rolls == 0);
    CHECK(slashes == 1);
    game.RunFrames(1);
    CHECK(stroller->rolls == 1);
}

TEST_CASE("The dead zone is square, and what lies outside passes unscaled") {
    struct Case {
        Vector2 stick, axes;
    };
    Game game(PlayScene);
    Input::InjectGamepad("Pad", true);
    // The first stick is 0.14 long and still counts as nothing, though 0.13 along one axis passes:
    // each axis is measured by itself. Once one of them is outside, the other passes too, however
    // small, like the 0.05 in the last case.
    for (const Case& each : {Case{{0.1f, 0.1f}, {}}, Case{{0.13f, 0}, {0.13f, 0}}, Case{{0.05f, -0.6f}, {0.05f, -0.6f}}}) {
        // Takes the state away from the controller again, so that each round shows whether its own
        // push claims it.
        VirtualInput::SetInputToTouch(false);
        Input::InjectAxis("gamepad/leftStick", each.stick);
        game.RunFrames(2);
        CHECK(VirtualInput::GetAxis("ControllerHorizontal") == doctest::Approx(each.axes.x));
        CHECK(VirtualInput::GetAxis("ControllerVertical") == doctest::Approx(each.axes.y));
        // A slight push stays slight: the touch stick's axes, which are added to these, are let go.
        CHECK(VirtualInput::GetAxis("Horizontal") == 0);
        CHECK((VirtualInput::GetCurrentInputState() == VirtualInput::CurrentInputState::Controller) == (each.axes != Vector2()));
    }
    SaveManager::SetPlayerJoystickDeadzone(0.7f);
    PlayerInputController::RefreshDeadzone();
    // The stick is still held at -0.6 from the last case, which the wider zone now swallows.
    game.RunFrames(1);
    CHECK(VirtualInput::GetAxis("ControllerVertical") == 0);
}

TEST_CASE("A held mouse button neither keeps him running nor adds to a slight push") {
    Game game(PlayScene);
    game.RunSeconds(1);
    Input::InjectGamepad("Pad", true);
    Input::InjectMouse({10, 10}, true);
    Input::InjectAxis("gamepad/leftStick", {0.5f, 0});
    game.RunFrames(3);
    CHECK(ScenePlayer::playerControl->inputX == doctest::Approx(0.5f));
    // Only the stick is let go. The mouse button stays down, and he must stop all the same.
    Input::InjectAxis("gamepad/leftStick", {});
    game.RunFrames(2);
    CHECK(ScenePlayer::playerControl->inputX == 0);
}

TEST_CASE("Rolls keep half a second apart") {
    Game game(PlayScene);
    game.RunSeconds(1);
    const Ref<TestStroller> stroller = Object::FindAny<TestStroller>();
    Press(game, "keyboard/k");
    game.RunSeconds(0.36f);
    // This press comes 0.4 seconds after the first and is refused. The third comes after 0.64
    // seconds, only 0.24 after the refused one, so a refused press doesn't start the wait again.
    Press(game, "keyboard/k");
    CHECK(stroller->rolls == 1);
    game.RunSeconds(0.2f);
    Press(game, "keyboard/k");
    CHECK(stroller->rolls == 2);
}

TEST_CASE("The pause menu holds the game, takes the keys, and lets go") {
    Game game(PlayScene);
    game.RunFrames(5);
    const Ref<Object> menu = Object::FindAny<PauseController>()->content;
    // A second hold on time, apart from the menu's own. It shows later that closing the menu gives
    // back only what the menu took.
    TimeHold freeze;
    freeze.Hold();
    Press(game, "keyboard/escape");
    CHECK(PauseController::isPaused);
    CHECK(menu->IsActiveInScene());

    const Ref<TestStroller> stroller = Object::FindAny<TestStroller>();
    // Pressed while the menu is open, this must not be saved up: the last check wants no roll once
    // time runs again.
    Press(game, "keyboard/k");
    // The test case runs once for each of these ways to close the menu, from its first line on.
    SUBCASE("with the key that opened it") { Press(game, "keyboard/escape"); }
    SUBCASE("with its first entry") { Press(game, "keyboard/space"); }
    CHECK(!PauseController::isPaused);
    CHECK(!menu->IsActiveInScene());
    // Another one that stops time isn't disturbed.
    CHECK(Clock::TimeScale() == 0);
    freeze.Release();
    CHECK(Clock::TimeScale() == 1);
    game.RunSeconds(0.1f);
    CHECK(stroller->rolls == 0);
}

TEST_CASE("The game pauses when its window or its gamepad is gone") {
    Game game(PlayScene);
    Input::InjectGamepad("Pad", true);
    game.RunFrames(2);
    SUBCASE("the gamepad, if it was in use") {
        // Losing the gamepad matters only while it is the device in use, so the state is set by
        // hand before it is pulled out.
        VirtualInput::SetInputToController();
        Input::InjectGamepad("Pad", false);
        game.RunFrames(1);
        CHECK(PauseController::isPaused);
    }
    SUBCASE("but not one that only lies there") {
        VirtualInput::SetInputToTouch(false);
        Input::InjectGamepad("Pad", false);
        game.RunFrames(1);
        CHECK(!PauseController::isPaused);
    }
    SUBCASE("the next scene runs again") {
        Object::FindAny<PauseController>()->Pause();
        Scenes::Load("Test");
        game.RunFrames(2);
        // Both the flag and the time scale are shared by all scenes, so a new scene would stand
        // still if leaving the old one didn't reset them.
        CHECK(!PauseController::isPaused);
        CHECK(Clock::TimeScale() == 1);
    }
}

TEST_CASE("The newest rumble is felt, and an older one goes on for what is left of it") {
    Game game(PlayScene);
    game.RunFrames(1);
    const Ref<PlayerInputController> controller = PlayerInputController::instance;
    SUBCASE("on a gamepad") {
        Input::InjectGamepad("Pad", true);
        // The arguments are strength, seconds, and the share of the high motor: 0 drives only the
        // low one, 1 only the high one.
        controller->PerformCustomRumble(1, 1, 0);
        game.RunSeconds(0.2f);
        CHECK(controller->currentLfStrengh == 1);
        controller->PerformCustomRumble(1, 0.1f, 1);
        game.RunSeconds(0.04f);
        CHECK(controller->currentLfStrengh == 0);
        CHECK(controller->currentHfStrengh == 1);
        game.RunSeconds(0.2f);
        // By now 0.44 seconds have passed. The second rumble ended after 0.3, while the first has
        // until 1.0 and is felt again. The 0.7 seconds below carry the test past its end.
        CHECK(controller->currentLfStrengh == 1);
        game.RunSeconds(0.7f);
        CHECK(controller->currentLfStrengh == 0);
    }
    SUBCASE("without one, nothing gathers") {
        for (int i = 0; i < 100; ++i) {
            HapticsController::PerformHaptic(1);
            game.RunFrames(1);
        }
        // Two seconds have passed with a rumble in each frame. Those that have run out must leave
        // the list even if no gamepad plays them.
        CHECK(PlayerInputController::currentRumbles.size() < 10);
    }
}
