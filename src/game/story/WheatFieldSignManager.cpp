/*
 * Turns the wheat cut on one visit into additions to the saved sign count.
 */
#include "game/story/WheatFieldSignManager.h"

#include "engine/data/Register.h"
#include "game/save/SaveManager.h"

static void AddSigns(int count) { SaveManager::SetInt("WheatSignCount", SaveManager::GetInt("WheatSignCount", 0) + count); }

void WheatFieldSignManager::IncrementWheatSlashCount() {
    ++currentSlashedWheatCount;
    // Cuts made while signs are barred still count towards both thresholds.
    if (!CanUpdateWheatSigns()) return;
    if (currentSlashedWheatCount >= SIGNIFICANT_WHEAT_COUNT && !std::exchange(signIncremented, true)) AddSigns(1);
    // A visit that reaches 100 cuts has added 1 + 2 = 3 in all.
    if (currentSlashedWheatCount >= CATACLYSMIC_WHEAT_COUNT && !std::exchange(cataclysmicSignIncremented, true)) AddSigns(2);
}

bool WheatFieldSignManager::CanUpdateWheatSigns() const {
    // Below 5 is before JoxxiMachine::Broken, and 7 is JoxxiIsMayor.
    const int machine = SaveManager::GetInt("JoxxiShowMachine1", -1);
    return alterWheatSigns && (machine < 5 || machine == 7 || SaveManager::IsPostGame());
}

REGISTER_COMPONENT(WheatFieldSignManager, FIELDS(alterWheatSigns))
