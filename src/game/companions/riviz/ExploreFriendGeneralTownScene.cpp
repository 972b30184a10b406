/*
 * Offers the general options in town, except for one first talk after the big sword, which takes
 * precedence.
 */
#include "game/companions/riviz/ExploreFriendGeneralTownScene.h"

#include "engine/data/Register.h"
#include "game/characters/npc/SceneCapableDialog.h"
#include "game/characters/scenes/NpcOptionPool.h"

void ExploreFriendGeneralTownScene::AuthoringDefaults() {
    Base::AuthoringDefaults();
    isAlwaysPlaying = true;
}

NextPoint ExploreFriendGeneralTownScene::GetNextPoint(const std::string&) {
    if (GetNPC()->GetCharacterInt("RivizPostBigSwordTalkOnce") != 1) return AskOptions(generalOptionPool);
    // ExploreFriendBigSwordTalk saved the 1. Writing 0 here brings the options back for later
    // talks.
    return {"firstTalkInTown", [this] { GetNPC()->SetCharacterInt("RivizPostBigSwordTalkOnce", 0); }};
}

REGISTER_COMPONENT(ExploreFriendGeneralTownScene, FIELDS(generalOptionPool))
