/*
 * Picks the reader's next line: his offer at first, then the reply to an answer, and small talk
 * after a refusal.
 */
#include "game/story/country/LibraryReaderCubicGardenExit.h"

#include <algorithm>

#include "engine/data/Register.h"
#include "game/save/StoryValues.h"

NextPoint LibraryReaderCubicGardenExit::GetNextPoint(const std::string& point) {
    if (point == DIALOG_KEY_INITIAL_VALUE) return Ask(Story::talkedWithLanternReader ? "introAfterLibrary" : "intro");
    if (askToTeleport) return TakeAnswer(point, Ask("noTalk"));
    if (point != "noTeleport") return Ask("noTalk");
    // Goes from talk0 to talk3 and then repeats talk3, and each of them renews the offer.
    return Ask("talk" + std::to_string(talkIndex), [this] { talkIndex = std::min(talkIndex + 1, maxTalkIndex); });
}

REGISTER_COMPONENT(LibraryReaderCubicGardenExit)
