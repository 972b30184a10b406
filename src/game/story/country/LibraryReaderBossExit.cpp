#include "game/story/country/LibraryReaderBossExit.h"

#include "engine/data/Register.h"
#include "engine/platform/Text.h"
#include "game/bosses/id/IdNpc.h"
#include "game/save/StoryValues.h"
#include "game/world/ways/SpawnPoint.h"

NextPoint LibraryReaderBossExit::GetNextPoint(const std::string& point) {
    if (point == DIALOG_KEY_INITIAL_VALUE) return Greet();
    if (askToTeleport) return TakeAnswer(point, Ask("noTalk"));
    if (point == "introNoTalkedBefore" || point == "introTalkedBefore") return Ask("talk0");
    int number = 0;
    if (!point.starts_with("talk") || !Text::ParseInt(point.substr(4), number)) return Ask("noTalk");
    const std::string next = "talk" + std::to_string(number + 1);
    return Ask(CharacterDialogSequenceExists(next) ? next : "noTalk");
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
