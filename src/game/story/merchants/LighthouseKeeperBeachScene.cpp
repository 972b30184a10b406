/*
 * Chooses where the talk on the beach begins and chains its lines. The first talk runs from
 * "vacation1" to "vacationDontTell", and later ones start further on.
 */
#include "game/story/merchants/LighthouseKeeperBeachScene.h"

#include "engine/data/Register.h"
#include "game/characters/npc/NPC.h"
#include "game/save/StoryValues.h"

void LighthouseKeeperBeachScene::SayDialogOnSceneStart(bool isAsynch) {
    // The last line of the first talk decides, so a player who leaves before it hears everything
    // again. Until then a visit with Joxxi stays at 1 and keeps its remark for later.
    if (!GetNPC()->HasSaidDialogLine("vacationDontTell")) return SayDialog("vacation1");
    const bool hasSeenJoxxi = Story::tookJoxxiToBeachGramps == 1;
    startingDialogKey = hasSeenJoxxi ? "vacationPostJoxxi1" : "vacationPost1";
    if (hasSeenJoxxi) Story::tookJoxxiToBeachGramps = 2;
    Base::SayDialogOnSceneStart(isAsynch);
}

NextPoint LighthouseKeeperBeachScene::GetNextPoint(const std::string& point) {
    if (point == "vacation1") return {Story::joxxiMachine < JoxxiMachine::JoxxiIsMayor ? "vacation1NotMayor" : "vacation1Mayor"};
    if (point == "vacation1Mayor" || point == "vacation1NotMayor") return {"vacationDontTell"};
    if (point == "vacationDontTell" || point == "vacationPostJoxxi1") return {"vacationPost1"};
    if (point == "vacationPost1") return {"vacationPost2"};
    if (point == "vacationPost2") return {"vacationPost3"};
    // "vacationPost4" follows itself, so he repeats it from then on.
    if (point == "vacationPost3" || point == "vacationPost4") return {"vacationPost4"};
    return Base::GetNextPoint(point);
}

REGISTER_COMPONENT(LighthouseKeeperBeachScene)
