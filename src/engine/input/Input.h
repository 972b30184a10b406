#pragma once

#include <string>
#include <vector>

#include "engine/core/Event.h"
#include "engine/maths/Vector2.h"

/// One finger on the screen, or the pressed mouse button.
struct Touch {
    enum class Phase { Began, Moved, Stationary, Ended, Canceled };

    /// Small, and used again once free.
    int id = 0;
    Phase phase = Phase::Began;
    /// Pixels from the bottom left.
    Vector2 position;
    /// From a device that isn't the screen, such as a remote control's pad.
    bool isIndirect = false;
};

/// The devices as they are. Game rules mostly use InputActions. Tests and tools put events in with `Inject...`; they take
/// the same way as those of a device.
class Input {
public:
    static const std::vector<Touch>& Touches();
    static Vector2 MousePosition();
    static void MoveMouse(Vector2 position);
    static bool HasMouse();
    static bool IsMouseHeld(int button);
    /// Keys and buttons by their path: "keyboard/escape", "gamepad/south".
    static bool IsHeld(const std::string& path);
    static bool WasPressed(const std::string& path);
    static bool IsAnyKeyPressed();
    /// Letters typed since the last frame.
    static const std::string& TypedText();

    /// "Keyboard" or "Gamepad", by what was used last.
    static const std::string& CurrentScheme();
    static bool HasGamepad();
    /// The kind of pad: contains "DualShock", "DualSense" or "Switch" for those.
    static std::string GamepadName();
    /// Raised with the name of a pad that came or went.
    static Event<const std::string&>& GamepadConnected();
    static Event<const std::string&>& GamepadDisconnected();
    /// Strength of the slow and the fast motor, 0 to 1, until changed.
    static void SetRumble(float slow, float fast);
    static void PauseRumble();
    static void ResumeRumble();
    static void ResetRumble();

    static void InjectKey(const std::string& path, bool isHeld);
    /// Sticks and triggers: "gamepad/leftStick".
    static void InjectAxis(const std::string& path, Vector2 value);
    static void InjectTouch(int finger, Touch::Phase phase, Vector2 position);
    static void InjectMouse(Vector2 position, bool isHeld);
    static void InjectText(const std::string& text);

private:
    friend class Engine;
    /// Takes in what has happened since the last frame and raises the actions' events.
    static void Update();
    static void Reset();
};
