#pragma once

#include "engine/core/Event.h"

union SDL_Event;

/// What the system tells the game: keys, pads, touches, the window. The one place where it arrives.
class SdlEvents {
public:
    /// Raised for each event. Tests play the game by raising it themselves.
    static Event<const SDL_Event&>& Arrived();
    /// Passes on what has come since the last frame. Does nothing where no device or window was opened.
    static void Poll();
};
