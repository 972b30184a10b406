/*
 * Ends a companion's fight by clearing its state and target together, and answers the story's
 * questions about a sandwich and a saved value.
 */
#include "game/companions/ExploreFriend.h"

#include "engine/data/Register.h"
#include "game/core/Hittable.h"
#include "game/save/SaveManager.h"

void ExploreFriend::StopCombat() {
    isInCombat = false;
    currentTarget = nullptr;
    StopMoving();
}

// The flag stays set here, so a second call says the line again.
bool ExploreFriend::EatSandwichInFrontOfScene() {
    if (!eachSandwichInFrontOfScene) return false;
    SetCurrentDialogKey("genericGiveSandwichImmediateEat1");
    SayDialog("genericGiveSandwichImmediateEat1");
    return true;
}

bool ExploreFriend::IsLostInWoods() { return SaveManager::GetInt("ExploreFriendLostInNightmareWoods") == 1; }

REGISTER_COMPONENT(ExploreFriend)
