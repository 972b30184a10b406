/*
 * Feeds keys, touches, mouse and pad states, or raw SDL events, into the static Input interface
 * and checks what the game sees in the frames after. What is injected waits until RunFrames takes
 * it in, so the order of injecting, running and checking matters: one frame more and a finger
 * reads Stationary instead of Began. Several changes injected before one frame are spread over the
 * following frames, so that short presses and taps are not lost. Each test builds its own Game
 * before it injects anything.
 */
#include "engine/input/Input.h"

#include <SDL.h>

#include "Game.h"
#include "engine/platform/SdlEvents.h"

namespace {

// Fills in the scan code but leaves the key symbol zero, so a test that passes shows the key was
// found by its place on the keyboard.
SDL_Event Key(SDL_Scancode key, bool isDown) {
    SDL_Event event{};
    event.type = isDown ? SDL_KEYDOWN : SDL_KEYUP;
    event.key.keysym.scancode = key;
    return event;
}

/// "0 Began, 1 Moved" ...
std::string Fingers() {
    // The names are picked by the numeric value of the phase, so their order must match that of
    // Touch::Phase.
    constexpr const char* Names[] = {"Began", "Moved", "Stationary", "Ended", "Canceled"};
    std::string text;
    for (const Touch& touch : Input::Touches()) {
        text += (text.empty() ? "" : ", ") + std::to_string(touch.id) + " " + Names[static_cast<int>(touch.phase)];
    }
    return text;
}
}

TEST_CASE("A key pressed between two frames is held for one, however short the press") {
    Game game;
    for (const bool isDown : {true, false, true, false}) Input::InjectKey("keyboard/space", isDown);
    // No frame has run yet, so the injected presses are still waiting.
    CHECK_FALSE(Input::IsHeld("keyboard/space"));

    std::string seen;
    for (int i = 0; i < 4; ++i) {
        game.RunFrames(1);
        seen += Input::WasPressed("keyboard/space") ? "pressed " : Input::IsHeld("keyboard/space") ? "held " : "up ";
    }
    // The first frame shows the first press. The second takes its release together with the next
    // press, so it reads as pressed again and not as held. The last release follows in the third
    // frame.
    CHECK(seen == "pressed pressed up up ");
}

TEST_CASE("Keys count by their place, and the phone's back key as escape") {
    Game game;
    SdlEvents::Arrived().Raise(Key(SDL_SCANCODE_LSHIFT, true));
    SdlEvents::Arrived().Raise(Key(SDL_SCANCODE_AC_BACK, true));
    game.RunFrames(1);
    CHECK(Input::IsHeld("keyboard/leftShift"));
    CHECK(Input::IsHeld("keyboard/escape"));
}

TEST_CASE("Nothing sticks when the window loses focus") {
    Game game;
    Input::InjectKey("keyboard/w", true);
    Input::InjectAxis("gamepad/leftStick", {1, 0});
    Input::InjectTouch(5, Touch::Phase::Began, {10, 10});
    game.RunFrames(1);
    // What still waits for its frame must not come back either.
    for (const bool isDown : {true, false, true}) Input::InjectKey("keyboard/a", isDown);
    SDL_Event focus{};
    focus.type = SDL_WINDOWEVENT;
    focus.window.event = SDL_WINDOWEVENT_FOCUS_LOST;
    SdlEvents::Arrived().Raise(focus);
    game.RunFrames(1);
    // The finger is reported as Canceled for one frame before it leaves the list, so game code can
    // still react to it.
    CHECK(Fingers() == "0 Canceled");
    game.RunFrames(2);
    for (const char* path : {"keyboard/w", "keyboard/a", "gamepad/leftStick"}) CHECK_FALSE(Input::IsHeld(path));
    CHECK(Input::Touches().empty());
}

TEST_CASE("Touches have small numbers, used again once free") {
    Game game;
    using enum Touch::Phase;
    Input::InjectTouch(1000, Began, {10, 10});
    Input::InjectTouch(2000, Began, {50, 50});
    // Finger 1000 lifts and lands again before any frame has run. Its first touch keeps number 0
    // and shows Began now and Ended in the next frame. The second touch begins only then, and gets
    // number 2 because 0 and 1 are still taken.
    Input::InjectTouch(1000, Ended, {10, 10});
    Input::InjectTouch(1000, Began, {30, 30});
    game.RunFrames(1);
    CHECK(Fingers() == "0 Began, 1 Began");

    Input::InjectTouch(2000, Moved, {60, 50});
    game.RunFrames(1);
    CHECK(Fingers() == "0 Ended, 1 Moved, 2 Began");
    CHECK(Input::Touches()[1].position == Vector2(60, 50));

    Input::InjectTouch(3000, Began, {0, 0}, true);
    game.RunFrames(1);
    // Number 0 is free once its Ended frame has passed, so finger 3000 gets it. The list follows
    // the order in which touches began, not their numbers, which is why 0 comes last.
    CHECK(Fingers() == "1 Stationary, 2 Stationary, 0 Began");
    CHECK(Input::Touches()[2].isIndirect);
}

TEST_CASE("The pressed mouse button is a touch") {
    Game game;
    Input::InjectMouse({5, 5}, false);
    game.RunFrames(1);
    CHECK(Fingers() == "");
    Input::InjectMouse({5, 5}, true);
    // Press and release both arrive before the frame, yet the button counts as held for that frame
    // and the touch ends in the next one.
    Input::InjectMouse({8, 5}, false);
    game.RunFrames(1);
    CHECK(Fingers() == "0 Began");
    CHECK(Input::IsMouseHeld(0));
    game.RunFrames(1);
    CHECK(Fingers() == "0 Ended");
    CHECK(Input::MousePosition() == Vector2(8, 5));
}

TEST_CASE("Pads come and go, and the one used last is the player's") {
    // Comes before the Game is made, and the inner block destroys the Game before the subsystem is
    // shut down again.
    REQUIRE(SDL_InitSubSystem(SDL_INIT_GAMECONTROLLER) == 0);
    {
        Game game;
        static std::string news;
        // SDL takes the rumble callback as a plain function pointer, so the lambda can't capture
        // anything and has to write to static variables.
        static int slow = 0, fast = 0;
        news.clear();
        Input::GamepadConnected().Add(Listener<const std::string&>([](const std::string& name) { news += "+" + name; }));
        Input::GamepadDisconnected().Add(Listener<const std::string&>([](const std::string& name) { news += "-" + name; }));

        SDL_VirtualJoystickDesc pad{};
        pad.version = SDL_VIRTUAL_JOYSTICK_DESC_VERSION;
        pad.type = SDL_JOYSTICK_TYPE_GAMECONTROLLER;
        pad.naxes = SDL_CONTROLLER_AXIS_MAX;
        pad.nbuttons = SDL_CONTROLLER_BUTTON_MAX;
        pad.name = "Marsh Pad";
        pad.Rumble = [](void*, Uint16 low, Uint16 high) {
            slow = low;
            fast = high;
            return 0;
        };
        const int index = SDL_JoystickAttachVirtualEx(&pad);
        REQUIRE(index >= 0);
        // The test's own handle on the pad, needed to set the axes and buttons of the virtual
        // device.
        SDL_Joystick* const stick = SDL_JoystickOpen(index);
        game.RunFrames(2);
        CHECK(news == "+Marsh Pad");
        // Plugging a pad in is not using it, so the scheme stays until a button or stick moves.
        CHECK(Input::CurrentScheme() == "Keyboard");

        // SDL's vertical axis grows downwards, so the lowest value is the stick pushed fully up.
        SDL_JoystickSetVirtualAxis(stick, SDL_CONTROLLER_AXIS_LEFTY, -32768);
        SDL_JoystickSetVirtualButton(stick, SDL_CONTROLLER_BUTTON_A, SDL_PRESSED);
        game.RunFrames(1);
        CHECK(Input::IsHeld("gamepad/south"));
        CHECK(Input::IsHeld("gamepad/leftStick/up"));
        CHECK(Input::CurrentScheme() == "Gamepad");
        CHECK(Input::CurrentDevices() == std::vector<std::string>{"Marsh Pad"});

        Input::SetRumble(1, 0.5f);
        CHECK(slow == 0xFFFF);
        // Half strength is 0.5 * 65535 = 32767.5, cut down to 32767, which is 0x7FFF.
        CHECK(fast == 0x7FFF);
        Input::PauseRumble();
        CHECK(slow == 0);
        Input::ResumeRumble();
        // Pausing silences the motors but keeps the strength that was set, so resuming needs no
        // new SetRumble.
        CHECK(slow == 0xFFFF);

        // Another pad that is used takes over; the first one still plays along.
        Input::InjectKey("gamepad/east", true);
        game.RunFrames(1);
        CHECK(Input::GamepadName() == "Gamepad");
        // The motors of the pad that is no longer current are stopped, or it would go on shaking.
        CHECK(slow == 0);
        CHECK(Input::IsHeld("gamepad/south"));

        SDL_JoystickClose(stick);
        SDL_JoystickDetachVirtual(index);
        game.RunFrames(2);
        CHECK(news == "+Marsh Pad+Gamepad-Marsh Pad");
        // Unplugging releases what that pad held, while the button held on the other pad stays
        // down.
        CHECK_FALSE(Input::IsHeld("gamepad/south"));
        CHECK(Input::IsHeld("gamepad/east"));
        Input::GamepadConnected().Clear();
        Input::GamepadDisconnected().Clear();
    }
    SDL_QuitSubSystem(SDL_INIT_GAMECONTROLLER);
}
