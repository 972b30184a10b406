/*
 * Listens for the defeat of each listed flamingo, and at every defeat looks at the health of all
 * of them anew instead of counting.
 */
#include "game/bosses/lesser/SurrealAchievementManager.h"

#include "engine/data/Register.h"
#include "game/bosses/lesser/Flamingo.h"
#include "game/save/AchievementController.h"

void SurrealAchievementManager::FirstFrame() {
    for (const Ref<Flamingo>& flamingo : allFlamingos) {
        if (flamingo) flamingo->OnDefeated({this, &SurrealAchievementManager::OnFlamingoDefeated});
    }
}

void SurrealAchievementManager::OnFlamingoDefeated() {
    // An empty entry counts as defeated, just as FirstFrame passes over it, so it can't hold the
    // achievement back.
    const bool areAllDefeated = std::all_of(allFlamingos.begin(), allFlamingos.end(), [](const Ref<Flamingo>& each) { return !each || each->health <= 0; });
    if (areAllDefeated) AchievementController::UnlockAchievement(AchievementController::DefeatAllFlamingosInSurreal);
}

REGISTER_COMPONENT(SurrealAchievementManager, FIELDS(allFlamingos))
