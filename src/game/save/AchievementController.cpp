/*
 * Unlocks achievements by storing a flag under each one's name, and works out which ones an ending
 * has earned. A flag that can't be stored is only logged, and the call goes on.
 */
#include "game/save/AchievementController.h"

#include "engine/core/Log.h"
#include "engine/data/Register.h"
#include "game/save/SaveManager.h"

namespace {

// Part of the stored keys, as in Achievement.AllHearts; changing it would leave earlier unlocks
// unread.
const std::string Prefix = "Achievement.";
constexpr const char* Endings[] = {"NoFriends", "Rodazu", "Joxxi", "Riviz", "RodazuJoxxi", "RodazuRiviz", "JoxxiRiviz", "RodazuJoxxiRiviz"};

// An ending without an entry reads as -1 and so counts as unseen.
bool HasSeenEnding(const std::string& ending) { return SaveManager::GetIntergameInt("Ending." + ending, -1) == 1; }

bool HasNoUpgrades() {
    // Judged by the state at the time of the call, not by what was owned before.
    return SaveManager::GetSlashPrefabIndex() == 0 && SaveManager::GetPlayerSlashDamage() == 1 && !SaveManager::GetEquippedArmor() &&
           !SaveManager::CanDeflectProjectiles() && SaveManager::GetMaxHealth() < 6;
}
}

void AchievementController::UnlockAchievement(const Achievement& achievement) {
    Log::Message("Unlocked Achievement: " + achievement.GetAchievementName());
    if (!UnlockInternalAchievement(achievement.GetAchievementName())) {
        Log::Message("ERROR: Unable to unlock achievement " + achievement.GetAchievementName());
    }
    UnlockSteamAchievement(achievement.GetAchievementName());
}

bool AchievementController::UnlockInternalAchievement(const std::string& name) { return SaveManager::SetIntergameBool(Prefix + name, true); }

bool AchievementController::IsAchievementUnlocked(const Achievement& achievement) {
    return SaveManager::GetIntergameBool(Prefix + achievement.GetAchievementName(), false);
}

void AchievementController::CheckEndingAchievement() {
    if (std::all_of(std::begin(Endings), std::end(Endings), HasSeenEnding)) UnlockAchievement(AllEndings);
    if (HasNoUpgrades()) UnlockAchievement(BeatGameWithoutUpgrades);
}

REGISTER_COMPONENT(AchievementController)
