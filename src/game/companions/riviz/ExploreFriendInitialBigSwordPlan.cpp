#include "game/companions/riviz/ExploreFriendInitialBigSwordPlan.h"

#include "engine/data/Register.h"
#include "game/save/SaveManager.h"

bool ExploreFriendInitialBigSwordPlan::TalkedAbout(const std::string& aSubject) { return SaveManager::GetInt(aSubject, -1) == 1; }

REGISTER_COMPONENT(ExploreFriendInitialBigSwordPlan)
