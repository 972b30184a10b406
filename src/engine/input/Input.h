#pragma once

#include <string>
#include <vector>

#include "engine/core/Event.h"
#include "engine/maths/Vector2.h"

/// One finger on the screen, or the pressed left mouse button, so that a game made for touch can be played with the mouse.
struct Touch {
    enum class Phase { Began, Moved, Stationary, Ended, Canceled };

    /// Small, and used again once free.
    int id = 0;
    /// Each touch is seen to begin in one frame and to end in a later one, however short it was.
    Phase phase = Phase::Began;
    /// Pixels from the bottom left.
    Vector2 position;
    /// From a device that isn't the screen, such as a remote control's pad.
    bool isIndirect = false;

    struct Place {
        Vector2 position;
        /// When it was there, in seconds. Only what lies between two of them tells anything.
        double time = 0;
    };
    /// Where it has been since the last frame, in order: much happens in a slow one.
    std::vector<Place> places;
};

/// The devices as they are. Game rules mostly use InputActions.
///
/// All of it changes once a frame, before the physics steps. A key pressed and released between two frames counts as held
/// for one. When the window loses focus, everything is let go.
class Input {
public:
    static const std::vector<Touch>& Touches();
    /// Whether the last touch was a finger's, not the mouse's.
    static bool WasTouchedByFinger();
    static Vector2 MousePosition();
    static void MoveMouse(Vector2 position);
    static bool HasMouse();
    /// 0 is the left one, 1 the right one, 2 the middle one.
    static bool IsMouseHeld(int button);
    /// Notches that the wheel was turned since the last frame, up and right counting as more than 0.
    static Vector2 MouseWheel();
    /// Keys and buttons by their path: "keyboard/escape", "gamepad/south", "mouse/right". Phones' back key is escape.
    static bool IsHeld(const std::string& path);
    /// Since the last frame.
    static bool WasPressed(const std::string& path);

    /// While the player writes into a field, letters come as text and don't act as keys; phones show their keyboard.
    static void SetTyping(bool isTyping);
    /// Letters typed since the last frame, while typing is on.
    static const std::string& TypedText();

    /// "Keyboard" or "Gamepad", by what was used last.
    static const std::string& CurrentScheme();
    /// Names of the devices of that scheme.
    static std::vector<std::string> CurrentDevices();
    static bool HasGamepad();
    /// The pad used last. The name contains "DualShock", "DualSense" or "Switch" for those.
    static std::string GamepadName();
    /// Raised with the name of a pad that came or went.
    static Event<const std::string&>& GamepadConnected();
    static Event<const std::string&>& GamepadDisconnected();
    /// Strength of the slow and the fast motor, 0 to 1, until changed. The pad used last has them.
    static void SetRumble(float slow, float fast);
    /// Stops the motors until they are resumed; their strengths are kept.
    static void PauseRumble();
    static void ResumeRumble();
    static void ResetRumble();

    // What tests and tools put in. It takes the same way as what a device reports, and counts from the next frame on.
    static void InjectKey(const std::string& path, bool isHeld);
    /// Sticks, and triggers in x: "gamepad/leftStick".
    static void InjectAxis(const std::string& path, Vector2 value);
    static void InjectTouch(int finger, Touch::Phase phase, Vector2 position, bool isIndirect = false);
    static void InjectMouse(Vector2 position, bool isHeld);
    static void InjectWheel(Vector2 notches);
    static void InjectText(const std::string& text);
    /// The pad whose buttons are injected; the first of them connects it as well.
    static void InjectGamepad(const std::string& name, bool isConnected);

private:
    friend class Engine;
    friend class InputActions;

    static void Start(bool useDevices);
    /// Takes in what has happened since the last frame.
    static void Update();
    /// Raises the events of what Update took in.
    static void RaiseEvents();
    static void Stop();

    /// What a control means to actions: nothing while it is taken by a text field or by the choice of a new key.
    static Vector2 ActingValue(int control);
    static bool IsActing(int control);
};
