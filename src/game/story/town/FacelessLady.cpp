/*
 * Opens the first talk of a visit with `nextTimeTalk` if she has shocked the player before,
 * otherwise with `intro1`, which runs on to `intro3`.
 */
#include "game/story/town/FacelessLady.h"

#include "engine/data/Register.h"
#include "game/core/sound/MusicChunk.h"
#include "game/world/areas/PlayerAreaCheck.h"

NextPoint FacelessLady::GetNextPoint(const std::string& point) {
    if (newInstance) return {GetCharacterInt(shock_key) == 1 ? "nextTimeTalk" : "intro1", [this] { newInstance = false; }};
    if (point == "intro1") return {"intro2"};
    if (point == "intro2") return {"intro3"};
    return {};
}

// The shock is recorded even when the music is held back, so her next greeting doesn't depend on
// it.
void FacelessLady::PlayRiserIfAppropriate() {
    const bool isExpected = didntSpawnHereAreaCheck && didntSpawnHereAreaCheck->IsPlayerHereEver();
    if (revealMusic && !isExpected) revealMusic->Play();
    SetCharacterInt(shock_key, 1);
}

REGISTER_COMPONENT(FacelessLady, FIELDS(revealMusic, didntSpawnHereAreaCheck), OPERATIONS(PlayRiserIfAppropriate))
