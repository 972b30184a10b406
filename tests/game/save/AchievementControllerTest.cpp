/*
 * Unlocks two achievements from stored ending flags and the maximum health, and checks that they
 * outlast both a cleared save and a restart of the game.
 */
#include "game/save/AchievementController.h"

#include "Game.h"
#include "game/save/SaveManager.h"

using Achievements = AchievementController;

TEST_CASE("All endings, or one without upgrades, are achievements that outlive the save") {
    Game game;
    SaveManager::InitializeGamePrefs();
    SaveManager::SetMaxHealth(6);
    // Seven flags leave only RodazuJoxxiRiviz unset, so a single missing ending has to keep
    // AllEndings locked.
    for (const char* ending : {"NoFriends", "Rodazu", "Joxxi", "Riviz", "RodazuJoxxi", "RodazuRiviz", "JoxxiRiviz"}) {
        SaveManager::SetIntergameInt(std::string("Ending.").append(ending), 1);
    }
    Achievements::CheckEndingAchievement();
    CHECK_FALSE(Achievements::IsAchievementUnlocked(Achievements::AllEndings));
    CHECK_FALSE(Achievements::IsAchievementUnlocked(Achievements::BeatGameWithoutUpgrades));

    SaveManager::SetIntergameInt("Ending.RodazuJoxxiRiviz", 1);
    // Health 6 kept the second achievement locked above. 5 is the lowest maximum that SaveManager
    // reads, so it counts as no upgrades.
    SaveManager::SetMaxHealth(5);
    Achievements::CheckEndingAchievement();
    SaveManager::ClearSaveData();
    game.Stop();
    game.Start();
    CHECK(Achievements::IsAchievementUnlocked(Achievements::AllEndings));
    CHECK(Achievements::IsAchievementUnlocked(Achievements::BeatGameWithoutUpgrades));
}
