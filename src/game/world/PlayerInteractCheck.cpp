/*
 * Turns an interaction into a sound and an event, to which others attach what should happen.
 */
#include "game/world/PlayerInteractCheck.h"

#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "game/core/AudioManager.h"

void PlayerInteractCheck::AuthoringDefaults() {
    Base::AuthoringDefaults();
    // Only a default, set after the base class has set its own.
    isInteractionInstant = true;
}

void PlayerInteractCheck::OnInteract() {
    AudioManager::PlaySound(interactSound);
    playerInteractEvent.Raise();
}

REGISTER_COMPONENT(PlayerInteractCheck, FIELDS(interactSound, playerInteractEvent))
