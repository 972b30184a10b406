/*
 * Opens a repeatable chat with the line that fits askedGrampsImprovements, read each time the key
 * is requested.
 */
#include "game/companions/joxxi/StudentFoxMayorScenePostChat.h"

#include "engine/data/Register.h"
#include "game/characters/npc/NPC.h"
#include "game/save/StoryValues.h"

void StudentFoxMayorScenePostChat::AuthoringDefaults() {
    Base::AuthoringDefaults();
    sceneKey = "StudentFoxMayorScenePostChat";
    sceneCanRepeat = true;
    repeatLastDialog = true;
    startingDialogKey = "mayorPostChatUpgrades1";
}

std::string StudentFoxMayorScenePostChat::GetStartingDialogKey() {
    return Story::askedGrampsImprovements ? "mayorPostChatUpgrades1" : "mayorPostChatNoUpgrades1";
}

void StudentFoxMayorScenePostChat::SayDialogOnSceneStart(bool isAsynch) {
    // The exchange clears the flag while reading it, so only the first start of this object shows
    // the notice effect and turns her head, although the scene can repeat.
    if (std::exchange(lookAtOnce, false)) {
        npc->SpawnNoticeEffect();
        npc->SetLookTarget(GetPlayer());
    }
    Base::SayDialogOnSceneStart(isAsynch);
}

REGISTER_COMPONENT(StudentFoxMayorScenePostChat)
