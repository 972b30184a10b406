/*
 * Greets the player by the state of the story, takes his answer while an offer to teleport is
 * open, and otherwise moves on through numbered talks. A shattered world outranks the rest in the
 * greeting, then a library not yet entered. Each greeting also marks the reader as met.
 */
#include "game/story/country/LibraryReaderBossExit.h"

#include "engine/data/Register.h"
#include "engine/platform/Text.h"
#include "game/bosses/id/IdNpc.h"
#include "game/save/StoryValues.h"
#include "game/world/ways/SpawnPoint.h"

/// Whoever went without an answer hears why the reader is afraid of the librarian, a little each time.
static std::string TalkAfter(const std::string& point) {
    if (point == "introNoTalkedBefore" || point == "introTalkedBefore") return "talk0";
    int number = 0;
    const bool isTalk = point.starts_with("talk") && Text::ParseInt(point.substr(4), number);
    // "talk2" gives "talk3". A point without a readable number gives "noTalk", which then leads to
    // itself.
    return isTalk ? "talk" + std::to_string(number + 1) : "noTalk";
}

NextPoint LibraryReaderBossExit::GetNextPoint(const std::string& point) {
    if (point == DIALOG_KEY_INITIAL_VALUE) return Greet();
    if (askToTeleport) return TakeAnswer(point, Ask("noTalk"));
    const std::string next = TalkAfter(point);
    // The number grows without a limit, so the existing dialog decides where the talks end.
    return Ask(CharacterDialogSequenceExists(next) ? next : "noTalk");
}

NextPoint LibraryReaderBossExit::Greet() {
    const auto meet = [] { Story::talkedWithLanternReader = true; };
    if (Story::worldShattered) {
        return Ask("introShattered", [this, meet] {
            meet();
            // Without a place of its own for the shattered world, the usual destination stays.
            if (shatteredTeleportPosition) teleportPosition = shatteredTeleportPosition;
        });
    }
    if (!Story::enteredLibrary) {
        const bool beatId = IdNpc::GetIdFightResult(idSurrealFightKey) == IdNpc::LAST_FIGHT_PLAYER_WON;
        return Ask(beatId ? "introSurrealPathDefeatedId" : "introSurrealPath", meet);
    }
    // The flag is read while the line is chosen, before meet sets it, so a first meeting still
    // gets its own greeting.
    return Ask(Story::talkedWithLanternReader ? "introTalkedBefore" : "introNoTalkedBefore", meet);
}

REGISTER_COMPONENT(LibraryReaderBossExit, FIELDS(idSurrealFightKey, shatteredTeleportPosition))
