#include "game/companions/ExploreFriend.h"

#include "engine/data/Register.h"
#include "game/save/SaveManager.h"

bool ExploreFriend::IsLostInWoods() { return SaveManager::GetInt("ExploreFriendLostInNightmareWoods") == 1; }

REGISTER_COMPONENT(ExploreFriend)
