/*
 * Plays the music waitTime seconds after the player enters, if he was in beenInArea before;
 * without that area it doesn't start.
 */
#include "game/story/country/SurrealIntroMusic.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/sound/MusicChunk.h"
#include "game/world/areas/PlayerAreaCheck.h"

void SurrealIntroMusic::TriggerEnter(Ref<Collider> other) {
    if (once || !other->object->HasTag("Player") || !beenInArea || beenInArea->GetPlayerEnterCount() == 0) return;
    // Set before the wait, so that entering again meanwhile starts nothing.
    once = true;
    After(waitTime, [this] {
        if (music) music->Play();
    });
}

REGISTER_COMPONENT(SurrealIntroMusic, FIELDS(music, waitTime, beenInArea))
