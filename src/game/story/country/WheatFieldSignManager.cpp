#include "game/story/country/WheatFieldSignManager.h"

#include <algorithm>

#include "engine/core/Object.h"
#include "engine/data/Register.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"

static int SignCount() { return Story::wheatSignCount; }
static void AddSigns(int count) { SaveManager::SetInt("WheatSignCount", SignCount() + count); }

void WheatFieldSignManager::Created() {
    for (const Ref<Object>& child : object->Children()) child->SetActive(false);
    const int count = std::min(SignCount(), static_cast<int>(signLevels.size()));
    for (int i = 0; i < count; ++i) signLevels[static_cast<size_t>(i)]->SetActive(true);
}

void WheatFieldSignManager::IncrementWheatSlashCount() {
    ++currentSlashedWheatCount;
    if (!CanUpdateWheatSigns()) return;
    if (currentSlashedWheatCount >= SIGNIFICANT_WHEAT_COUNT && !std::exchange(signIncremented, true)) AddSigns(1);
    if (currentSlashedWheatCount >= CATACLYSMIC_WHEAT_COUNT && !std::exchange(cataclysmicSignIncremented, true)) AddSigns(2);
}

bool WheatFieldSignManager::CanUpdateWheatSigns() const {
    const JoxxiMachine machine = Story::joxxiMachine;
    return alterWheatSigns && (machine < JoxxiMachine::Broken || machine == JoxxiMachine::JoxxiIsMayor || Story::postGame);
}

REGISTER_COMPONENT(WheatFieldSignManager, FIELDS(alterWheatSigns, signLevels))
