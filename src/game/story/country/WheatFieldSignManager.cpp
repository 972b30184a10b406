/*
 * Counts cut stalks and turns them into more signs in the story and into Joxxi's protests.
 * Created() shows the signs and keeps their number for this visit, while new ones go to
 * Story::wheatSignCount and appear when the field is next created. IncrementWheatSlashCount()
 * drives the rest: it adds signs at two thresholds, then lets Joxxi play her scene or say a
 * remark.
 */
#include "game/story/country/WheatFieldSignManager.h"

#include <algorithm>
#include <utility>

#include "engine/core/Objects.h"
#include "engine/data/Register.h"
#include "game/characters/npc/NPC.h"
#include "game/characters/party/PartnerManager.h"
#include "game/characters/scenes/NpcScene.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"

namespace {
constexpr const char* JOXXI = "StudentFox";
constexpr int SIGNS_OF_FENCE = 5;

void AddSigns(int count) { Story::wheatSignCount = Story::wheatSignCount + count; }
}

void WheatFieldSignManager::Created() {
    currentWheatSignCount = Story::wheatSignCount;
    Objects::SetActive(object->Children(), false);
    // The story's number may be larger than the levels there are, as with ALL_SIGNS: 99 with five
    // levels shows five.
    const int count = std::min(currentWheatSignCount, static_cast<int>(signLevels.size()));
    for (int i = 0; i < count; ++i) signLevels[static_cast<size_t>(i)]->SetActive(true);
}

void WheatFieldSignManager::IncrementWheatSlashCount() {
    ++currentSlashedWheatCount;
    if (CanUpdateWheatSigns()) {
        // The 6th stalk adds one sign and the 100th two more, so a field that had none gets 3 by
        // these counts. Each flag is set only when its signs are added: if signs can't change at
        // the 6th stalk, a later one still adds them.
        if (currentSlashedWheatCount >= SIGNIFICANT_WHEAT_COUNT && !std::exchange(signIncremented, true)) AddSigns(1);
        if (currentSlashedWheatCount >= CATACLYSMIC_WHEAT_COUNT && !std::exchange(cataclysmicSignIncremented, true)) AddSigns(2);
    }
    TryPlayPartnerScenes();
}

bool WheatFieldSignManager::CanUpdateWheatSigns() const {
    if (!alterWheatSigns) return false;
    return Story::joxxiMachine < JoxxiMachine::Broken || Story::joxxiMachine == JoxxiMachine::JoxxiIsMayor || Story::postGame;
}

// ---- Joxxi. ----

void WheatFieldSignManager::TryPlayPartnerScenes() {
    // If Joxxi has joined a moment ago, she may not be here yet.
    if (!canPlaySceneThisFrame || !PartnerManager::GetCurrentPartnerNPC(JOXXI)) return;
    if (IsPartnerSceneDue()) {
        PlayPartnerScene();
    } else {
        SayRemark();
    }
    WaitForNextReaction();
}

bool WheatFieldSignManager::IsPartnerSceneDue() {
    // The save is read on the first call alone. A missing entry reads as -1 and counts as not
    // played.
    if (std::exchange(checkToPlayPartnerScene, false)) playPartnerScene = SaveManager::GetInt(wheatScenePlayedKey, -1) != 1;
    return playPartnerScene;
}

void WheatFieldSignManager::PlayPartnerScene() {
    playPartnerScene = false;
    // Noted before the scene starts, and also if no scene is set for this number of signs.
    SaveManager::SetInt(wheatScenePlayedKey, 1);
    if (currentWheatSignCount < 2) SaveManager::SetInt("PreFenceWheatScene", 1);
    const Ref<NpcScene> scene = currentWheatSignCount == 0 ? wheatSceneFirst : currentWheatSignCount == 1 ? wheatSceneOnce : wheatSceneSerial;
    if (scene) PartnerManager::GetCurrentPartnerNPC(JOXXI)->PlayScene(scene);
}

void WheatFieldSignManager::SayRemark() {
    const bool hasFence = currentWheatSignCount >= SIGNS_OF_FENCE;
    const std::vector<std::string>& lines = hasFence ? fenceWheatSlashLines : normalWheatSlashLines;
    if (lines.empty()) return;
    PartnerManager::PartnerSayAsynch(JOXXI, lines[static_cast<size_t>(currentAsynchLine)]);
    // With three lines, the third remark takes the index from 2 to 3 and so back to 0. hasFence
    // comes from the number at the start of the visit, so the fence lines wait for the next one.
    if (++currentAsynchLine >= static_cast<int>(lines.size())) {
        currentAsynchLine = 0;
        // The player has heard all her remarks and still cuts wheat: from the next visit on there is a fence.
        if (!hasFence) Story::wheatSignCount = ALL_SIGNS;
    }
    PartnerManager::SetJoxxiWorry(10);
}

void WheatFieldSignManager::WaitForNextReaction() {
    canPlaySceneThisFrame = false;
    After(2, [this] { canPlaySceneThisFrame = true; });
}

REGISTER_COMPONENT(WheatFieldSignManager, FIELDS(alterWheatSigns, signLevels, wheatScenePlayedKey, wheatSceneFirst, wheatSceneOnce, wheatSceneSerial,
                                                 normalWheatSlashLines, fenceWheatSlashLines))
