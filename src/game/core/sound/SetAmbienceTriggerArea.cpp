/*
 * Hands its ambience to AudioManager whenever a collider with a Player enters; others are ignored,
 * and leaving changes nothing here.
 */
#include "game/core/sound/SetAmbienceTriggerArea.h"

#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"
#include "game/core/sound/AudioManager.h"

void SetAmbienceTriggerArea::TriggerEnter(Ref<Collider> other) {
    if (other->Get<Player>()) AudioManager::PlayAmbience(ambience);
}

REGISTER_COMPONENT(SetAmbienceTriggerArea, FIELDS(ambience))
