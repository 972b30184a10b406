#include "game/interface/items/BunThermos.h"

#include "engine/data/Register.h"
#include "game/save/SaveManager.h"

std::string BunThermos::GetBunKey() const { return SaveManager::GetInt("npc.TutorialBun.KnowsPlayerName") == 1 ? bunNameItemKey : itemNameKey; }

REGISTER_COMPONENT(BunThermos, FIELDS(bunNameItemKey))
