/*
 * Swaps its object for an effect as soon as a collider with a PlayerSlash touches it, whether as a
 * trigger or as a solid contact: it plays the sound, puts the prefab in its place and goes.
 */
#include "game/bosses/id/IdTeleportOnHit.h"

#include "engine/audio/AudioClip.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/player/PlayerSlash.h"
#include "game/core/sound/AudioManager.h"

void IdTeleportOnHit::TriggerEnter(Ref<Collider> other) {
    if (other->Get<PlayerSlash>()) Teleport();
}

void IdTeleportOnHit::ContactBegin(Ref<Collider> other) { TriggerEnter(other); }

void IdTeleportOnHit::Teleport() {
    AudioManager::PlaySound(teleportSound);
    if (teleportPrefab) Instantiate(teleportPrefab, Position(), {}, object->Parent());
    object->Destroy();
}

REGISTER_COMPONENT(IdTeleportOnHit, FIELDS(teleportPrefab, teleportSound))
