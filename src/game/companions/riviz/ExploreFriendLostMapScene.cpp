/*
 * Swaps the opening line once, while StudentFox is the current partner and joxxiMachine is
 * JoxxiJoined; otherwise the base class opens the talk.
 */
#include "game/companions/riviz/ExploreFriendLostMapScene.h"

#include "engine/data/Register.h"
#include "game/characters/npc/SceneCapableDialog.h"
#include "game/characters/party/PartnerManager.h"
#include "game/save/StoryValues.h"

void ExploreFriendLostMapScene::SayDialogOnSceneStart(bool isAsynch) {
    const bool meetsFox = GetNPC() && PartnerManager::IsCurrentPartner("StudentFox") && Story::joxxiMachine == JoxxiMachine::JoxxiJoined &&
                          !npc->HasSaidDialogLine("BlueWoodsLost1Joxxi");
    if (!meetsFox) return Base::SayDialogOnSceneStart(isAsynch);
    npc->SayDialog("BlueWoodsLost1Joxxi");
    // Leaves the usual opening as the current key, so the special line doesn't take its place.
    npc->SetCurrentDialogKey(startingDialogKey);
}

REGISTER_COMPONENT(ExploreFriendLostMapScene)
