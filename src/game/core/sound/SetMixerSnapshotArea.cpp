/*
 * Starts the snapshot's transition when a collider with a Player enters, so a snapshot must be set
 * by then.
 */
#include "game/core/sound/SetMixerSnapshotArea.h"

#include "engine/audio/Mixer.h"
#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"

void SetMixerSnapshotArea::TriggerEnter(Ref<Collider> other) {
    if (other->Get<Player>()) snapshot->TransitionTo(transitionTime);
}

REGISTER_COMPONENT(SetMixerSnapshotArea, FIELDS(snapshot, transitionTime))
