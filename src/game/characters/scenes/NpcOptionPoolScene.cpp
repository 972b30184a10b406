#include "game/characters/scenes/NpcOptionPoolScene.h"

#include "engine/data/Register.h"
#include "game/characters/npc/OptionPoolDialog.h"
#include "game/characters/scenes/NpcOptionPool.h"

void NpcOptionPoolScene::StartScene() {
    // Asked before: a scene that plays only once can't be played any more when it has begun.
    const bool canPlay = CanPlayScene();
    Base::StartScene();
    const Ref<OptionPoolDialog> character = npc.As<OptionPoolDialog>();
    if (canPlay && character) character->SayOptionPool(optionPool);
}

NextPoint NpcOptionPoolScene::GetNextPoint(const std::string&) { return GetNPC().As<OptionPoolDialog>() ? AskOptions(optionPool) : NextPoint(); }

REGISTER_COMPONENT(NpcOptionPoolScene, FIELDS(optionPool))
