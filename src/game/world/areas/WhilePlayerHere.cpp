/*
 * Turns entering, leaving and switching into calls of Affect, while playerHere remembers where the
 * player is.
 */
#include "game/world/areas/WhilePlayerHere.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"

void WhilePlayerHere::TriggerEnter(Ref<Collider> other) {
    if (!other->Get<Player>()) return;
    playerHere = true;
    Affect(true);
}

void WhilePlayerHere::TriggerLeave(Ref<Collider> other) {
    if (!other->Get<Player>()) return;
    playerHere = false;
    Affect(false);
}

void WhilePlayerHere::Enabled() {
    if (playerHere) Affect(true);
}

void WhilePlayerHere::Disabled() {
    // The flag stays set here, so that Enabled knows to begin the effect again.
    if (playerHere) Affect(false);
}

REGISTER_COMPONENT(WhilePlayerHere)
