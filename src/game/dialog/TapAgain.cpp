/*
 * Shows a copy of the tutorial while the object is enabled, if the player is using touch, and
 * fades it out afterwards.
 */
#include "game/dialog/TapAgain.h"

#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "game/core/input/VirtualInput.h"
#include "game/interface/hud/TextTutorial.h"

void TapAgain::Enabled() {
    if (VirtualInput::GetCurrentInputState() == VirtualInput::CurrentInputState::Touch) hint = Instantiate(tutorialPrefab);
}

void TapAgain::Disabled() {
    if (hint) hint->FadeOut();
}

REGISTER_COMPONENT(TapAgain, FIELDS(tutorialPrefab))
