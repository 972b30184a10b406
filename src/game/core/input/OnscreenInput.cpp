/*
 * Translates the engine's touch phases into those that finger and mouse share.
 */
#include "game/core/input/OnscreenInput.h"

OnscreenInput::Phase TouchInput::GetPhase() const {
    switch (touch.phase) {
        case Touch::Phase::Began: return Phase::Began;
        case Touch::Phase::Moved: return Phase::Moved;
        case Touch::Phase::Stationary: return Phase::Stationary;
        case Touch::Phase::Ended: return Phase::Ended;
        // Whatever isn't named above counts as canceled.
        default: return Phase::Canceled;
    }
}
