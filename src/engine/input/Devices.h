#pragma once

#include "engine/maths/Vector2.h"

/// The real devices: reports what they do to Input, and does what Input asks of them. Whatever isn't there is ignored.
class Devices {
public:
    /// Without `open` it only hears what others bring in.
    static void Start(bool open);
    static void Stop();

    static bool HasMouse();
    static void MovePointer(Vector2 position);
    static void SetTyping(bool isTyping);
    static void Rumble(int gamepad, float slow, float fast);
};
