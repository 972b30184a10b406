#pragma once

#include <cmath>
#include <utility>

#include "game/core/input/VirtualInput.h"

/// Leads through a list with the stick, or the keys that stand in for it: one step for each push.
class StickStep {
public:
    /// To be asked once a frame. 1: up, -1: down, 0: neither.
    int Read() {
        const float stick = VirtualInput::GetAxis("ControllerVertical");
        const bool wasPushed = std::exchange(isPushed, std::abs(stick) > 0.5f);
        return !isPushed || wasPushed ? 0 : stick > 0 ? 1 : -1;
    }

private:
    bool isPushed = false;
};
