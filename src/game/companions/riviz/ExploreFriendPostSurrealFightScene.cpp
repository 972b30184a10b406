#include "game/companions/riviz/ExploreFriendPostSurrealFightScene.h"

#include "engine/data/Register.h"
#include "game/characters/npc/SceneCapableDialog.h"

void ExploreFriendPostSurrealFightScene::CollectKey() {
    GetNPC()->CancelMyDialogs();
    SayKeyLine();
}

Routine ExploreFriendPostSurrealFightScene::SayKeyLine() {
    co_await Seconds(2.5f);
    GetNPC()->ForceSayDialogAsynch("surrealMonsterFight_Pickup");
    GetNPC()->canInteract = true;
}

REGISTER_COMPONENT(ExploreFriendPostSurrealFightScene)
