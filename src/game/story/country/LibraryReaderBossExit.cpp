#include "game/story/country/LibraryReaderBossExit.h"

#include "engine/data/Register.h"
#include "game/bosses/id/IdNpc.h"
#include "game/save/StoryValues.h"
#include "game/world/ways/SpawnPoint.h"

NextPoint LibraryReaderBossExit::GetNextPoint(const std::string& point) {
    if (point == DIALOG_KEY_INITIAL_VALUE) return Greet();
    if (askToTeleport) return TakeAnswer(point, Ask("noTalk"));
    // Each further talk tells a little more of why he fears the librarian.
    for (int number = 0; !Story::worldShattered; ++number) {
        const std::string next = "talk" + std::to_string(number);
        if (!CharacterDialogSequenceExists(next)) break;
        if (!HasSaidDialogLine(next)) return Ask(next);
    }
    return Ask("noTalk");
}

NextPoint LibraryReaderBossExit::Greet() {
    const auto meet = [] { Story::talkedWithLanternReader = true; };
    if (Story::worldShattered) {
        return Ask("introShattered", [this, meet] {
            meet();
            if (shatteredTeleportPosition) teleportPosition = shatteredTeleportPosition;
        });
    }
    if (!Story::enteredLibrary) {
        const bool beatId = IdNpc::GetIdFightResult(idSurrealFightKey) == IdNpc::LAST_FIGHT_PLAYER_WON;
        return Ask(beatId ? "introSurrealPathDefeatedId" : "introSurrealPath", meet);
    }
    return Ask(Story::talkedWithLanternReader ? "introTalkedBefore" : "introNoTalkedBefore", meet);
}

REGISTER_COMPONENT(LibraryReaderBossExit, FIELDS(idSurrealFightKey, shatteredTeleportPosition))
