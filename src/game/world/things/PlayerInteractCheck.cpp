/*
 * Plays a sound and raises an event when the player uses the object.
 */
#include "game/world/things/PlayerInteractCheck.h"

#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "game/core/sound/AudioManager.h"

void PlayerInteractCheck::AuthoringDefaults() {
    Base::AuthoringDefaults();
    // Set after the base defaults, so that they can't overwrite it.
    isInteractionInstant = true;
}

void PlayerInteractCheck::OnInteract() {
    AudioManager::PlaySound(interactSound);
    playerInteractEvent.Raise();
}

REGISTER_COMPONENT(PlayerInteractCheck, FIELDS(interactSound, playerInteractEvent))
