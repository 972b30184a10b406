#include "game/companions/rodazu/BunHouseSpawner.h"

#include "engine/data/Register.h"
#include "game/save/SaveManager.h"

bool BunHouseSpawner::IsBunAway() { return !SaveManager::IsPostGame() && SaveManager::IsRodazuInShattered(); }

void BunHouseSpawner::FirstFrame() {
    if (!IsBunAway()) return;
    for (const Ref<Object>& each : object->Children()) each->Destroy();
    Destroy();
}

REGISTER_COMPONENT(BunHouseSpawner)
REGISTER_COMPONENT(BunAxeHouseDisabler)
