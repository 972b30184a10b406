/*
 * Shows a hint while the player is bound and able to dodge, checked each frame.
 */
#include "game/interface/hud/BoundHint.h"

#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "game/core/player/PlayerControl.h"
#include "game/interface/hud/TextTutorial.h"

void BoundHint::Frame() {
    const Ref<PlayerControl> control = Get<PlayerControl>();
    if (!control->isBound || !control->CanDodge()) Hide();
    else if (!hint) hint = Instantiate(tutorialPrefab);
}

void BoundHint::Disabled() { Hide(); }

void BoundHint::Hide() {
    if (hint) hint->FadeOut();
    // Forgotten at once, so that being bound again makes a new hint.
    hint = nullptr;
}

REGISTER_COMPONENT(BoundHint, FIELDS(tutorialPrefab))
