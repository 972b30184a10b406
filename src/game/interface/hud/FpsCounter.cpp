/*
 * Averages over the whole run: 600 frames in 10 seconds give 60. At time zero nothing is divided.
 */
#include "game/interface/hud/FpsCounter.h"

#include "engine/canvas/Label.h"
#include "engine/core/Clock.h"
#include "engine/data/Register.h"

void FpsCounter::Frame() {
    if (Clock::Time() > 0) avgFrameRate = static_cast<int>(static_cast<float>(Clock::FrameCount()) / Clock::Time());
    display_Text->text = std::to_string(avgFrameRate);
}

REGISTER_COMPONENT(FpsCounter, FIELDS(display_Text))
