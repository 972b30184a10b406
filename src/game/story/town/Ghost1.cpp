/*
 * Starts the ghost's talk at `intro1` and leaves later points to the base class.
 */
#include "game/story/town/Ghost1.h"

#include "engine/data/Register.h"
#include "game/core/sound/MusicChunk.h"

NextPoint Ghost1::GetNextPoint(const std::string& point) { return point == DIALOG_KEY_INITIAL_VALUE ? NextPoint{"intro1"} : Base::GetNextPoint(point); }

void Ghost1::PerformCustomAction(const std::string& anAction) {
    // The tune is an extra: the action is still passed on to the base class.
    if (anAction == "playAliceMusic" && aliceSecretMusic) aliceSecretMusic->Play();
    Base::PerformCustomAction(anAction);
}

REGISTER_COMPONENT(Ghost1, FIELDS(aliceSecretMusic))
