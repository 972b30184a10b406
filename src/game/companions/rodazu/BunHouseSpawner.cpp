#include "game/companions/rodazu/BunHouseSpawner.h"

#include "engine/data/Register.h"
#include "game/save/SaveManager.h"

bool BunHouseSpawner::IsBunAway() { return !SaveManager::IsPostGame() && SaveManager::IsRodazuInShattered(); }

REGISTER_COMPONENT(BunHouseSpawner)
REGISTER_COMPONENT(BunAxeHouseDisabler)
