/*
 * Queues a text that depends on the plan, then either the news that no map is left or the find and
 * the question whether to take it. The answer 0 leads to TakeMap, whose save entry decides which
 * of the two comes next time.
 */
#include "game/world/things/CaveMaps.h"

#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "game/characters/npc/NPC.h"
#include "game/characters/party/PartnerScene.h"
#include "game/companions/riviz/ExploreFriendInitialBigSwordPlan.h"
#include "game/core/sound/AudioManager.h"
#include "game/dialog/DialogManager.h"
#include "game/interface/items/InventoryManager.h"
#include "game/interface/items/Item.h"
#include "game/save/AchievementController.h"
#include "game/save/SaveManager.h"

// Without Base::OnInteract(): nothing here is a book, and no companion has anything to add.
void CaveMaps::OnInteract() {
    RememberPlace();
    // The base would have claimed the dialog; without this, leaving wouldn't break it off.
    OwnDialog();
    const bool hasPlan = ExploreFriendInitialBigSwordPlan::TalkedAbout(ExploreFriendInitialBigSwordPlan::TalkedAboutMapsKey);
    if (hasPlan) SayDescriptionSequence(postNightmareWoodsPlanKey);
    else SayDescriptionSequence(GetDescriptionTextKey());
    // A missing entry reads as -1 and counts as not taken.
    if (SaveManager::GetInt(TAKE_MAP_SAVE_KEY, -1) == 1) return SayDescriptionSequence(noMoreMapKey);
    SayDescriptionSequence(foundMapKey);
    DialogManager::AddTextDescriptionOption(takeMapTextKey, {takeVerb, dontVerb}, {this, &CaveMaps::TakeMap});
}

void CaveMaps::TakeMap(int aResult) {
    // A no saves nothing, so the next look into the box asks again.
    if (aResult != 0) return;
    InventoryManager::GainItem(mapItem);
    AudioManager::PlaySound(pickupSound);
    SaveManager::SetInt(TAKE_MAP_SAVE_KEY, 1);
    AchievementController::UnlockAchievement(AchievementController::FindSecretMap);
}

REGISTER_COMPONENT(CaveMaps, FIELDS(takeVerb, postNightmareWoodsPlanKey, foundMapKey, noMoreMapKey, takeMapTextKey, mapItem, pickupSound))
