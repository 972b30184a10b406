#pragma once

#include <string>
#include <vector>

/// Everything that can be pressed or pushed, by number. Data and the player's settings name it by its path:
/// "keyboard/leftShift", "mouse/right", "gamepad/south", "gamepad/leftStick", "gamepad/leftStick/up".
///
/// Keys and buttons are named by their place, so that a layout stays under the same fingers on every keyboard and pad.
class Controls {
public:
    static constexpr int None = -1;
    /// Before them stand the keys, numbered as the system does; from GamepadFirst on, the buttons likewise.
    static constexpr int MouseFirst = 512;
    static constexpr int GamepadFirst = MouseFirst + 5;
    static constexpr int LeftTrigger = GamepadFirst + 21;
    static constexpr int RightTrigger = LeftTrigger + 1;
    /// Four for each stick: up, down, left, right.
    static constexpr int LeftStickParts = RightTrigger + 1;
    static constexpr int RightStickParts = LeftStickParts + 4;
    /// Those from here on are whole directions, made of four others.
    static constexpr int LeftStick = RightStickParts + 4;
    static constexpr int RightStick = LeftStick + 1;
    static constexpr int DirectionPad = RightStick + 1;
    static constexpr int Count = DirectionPad + 1;

    static int Find(const std::string& path);
    static const std::string& PathOf(int control);
    static const std::vector<std::string>& Paths();
    /// "Left Shift", "A", "LB": a key by the player's layout, a button by its place on the pad.
    static std::string DisplayName(int control);
    /// "Keyboard" or "Gamepad"; the mouse goes with the keyboard.
    static const std::string& SchemeOf(int control);

    static bool IsDirection(int control) { return control >= LeftStick; }
    /// The first of a direction's four parts.
    static int FirstPart(int direction);
    /// The direction that a control is a part of, or None.
    static int DirectionOf(int control);
    /// Keys that still act while the player writes a text.
    static bool ActsInText(int control);
};
