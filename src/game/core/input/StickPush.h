#pragma once

#include <cmath>
#include <utility>

#include "game/core/input/VirtualInput.h"

/// Leads through a menu by stick or arrow keys: one step for each push, however long it lasts.
class StickPush {
public:
    enum class Step { None, Up, Down };

    /// To be asked once in each frame.
    Step Next() {
        const float stick = VirtualInput::GetAxis("ControllerVertical");
        const bool wasPushed = std::exchange(isPushed, std::abs(stick) > 0.5f);
        if (!isPushed || wasPushed) return Step::None;
        return stick > 0 ? Step::Up : Step::Down;
    }

private:
    bool isPushed = false;
};
