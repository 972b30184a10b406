/*
 * Swaps the chunk of the trigger area on the same object in the first frame; story values that
 * change later have no effect here.
 */
#include "game/companions/rodazu/BunMusicArea.h"

#include "engine/data/Register.h"
#include "game/companions/rodazu/BunHouseSpawner.h"
#include "game/core/sound/AudioClipMusicChunk.h"
#include "game/core/sound/PlayMusicTriggerArea.h"

void BunMusicArea::FirstFrame() {
    musicArea = Get<PlayMusicTriggerArea>();
    if (musicArea && BunHouseSpawner::IsBunAway()) musicArea->musicChunk = noMusicChunk;
}

REGISTER_COMPONENT(BunMusicArea, FIELDS(noMusicChunk))
