#include "game/dialog/TapAgain.h"

#include "engine/data/Register.h"
#include "game/core/input/VirtualInput.h"

void TapAgain::Enabled() {
    if (VirtualInput::GetCurrentInputState() != VirtualInput::CurrentInputState::Touch) return;
    After(secondsToWait, [this] { text->SetActive(true); });
}

REGISTER_COMPONENT(TapAgain, FIELDS(text, secondsToWait))
