/*
 * Turns events of the player, the beasts and two areas into three achievements. FirstFrame() does
 * the wiring and reads back whether the player was hit, so that this outlasts a restart. The first
 * beast's achievement has two ways to it: the player dies in its area, or the beast is destroyed.
 * The one for many beasts is decided by a delayed count, the one for no damage at the finish area.
 */
#include "game/enemies/creatures/NightmareWoodsAchievementManager.h"

#include "engine/data/Register.h"
#include "game/core/scene/SceneEvents.h"
#include "game/enemies/creatures/NightmareBeast.h"
#include "game/save/AchievementController.h"
#include "game/save/SaveManager.h"
#include "game/world/areas/PlayerAreaCheck.h"

void NightmareWoodsAchievementManager::FirstFrame() {
    using Self = NightmareWoodsAchievementManager;
    SceneEvents::playerKilledEvent.Add(this, &Self::OnPlayerKilled);
    SceneEvents::playerHitEvent.Add(this, &Self::OnPlayerHit);
    if (firstBeast) firstBeast->OnHittableDestroy({this, &Self::OnFirstBeastDestroyed});
    for (const Ref<NightmareBeast>& beast : allBeasts) {
        if (beast) beast->OnNoticePlayerEvent({this, &Self::OnBeastNotice});
    }
    // The default of -1 means that nothing was saved and, like 0, counts as not hit.
    playerHit = SaveManager::GetInt(noHitKey, -1) == 1;
    if (playerNotHitStartArea) playerNotHitStartArea->OnPlayerEnter({this, &Self::OnStart});
    if (playerNotHitFinishArea) playerNotHitFinishArea->OnPlayerEnter({this, &Self::OnFinish});
}

void NightmareWoodsAchievementManager::OnPlayerKilled() {
    if (!firstBeastArea || !firstBeastArea->IsPlayerInAreaImmediate()) return;
    AchievementController::UnlockAchievement(AchievementController::FirstNightmareBeast);
}

Routine NightmareWoodsAchievementManager::OnFirstBeastDestroyed() {
    co_await Seconds(4);
    AchievementController::UnlockAchievement(AchievementController::FirstNightmareBeast);
}

void NightmareWoodsAchievementManager::OnBeastNotice() {
    if (!getBeastAchievementOnce) return;
    // Each notice starts the three seconds anew, so the count waits until no further beast has
    // joined for that long.
    checkBeastsCoroutine.Stop();
    checkBeastsCoroutine = CheckBeasts();
}

Routine NightmareWoodsAchievementManager::CheckBeasts() {
    co_await Seconds(3);
    const auto isHunting = [](const Ref<NightmareBeast>& beast) { return beast && beast->IsNoticedTarget(); };
    // At least five must be hunting at once. After a count of four the flag stays set, and the
    // next notice brings another try.
    if (std::count_if(allBeasts.begin(), allBeasts.end(), isHunting) <= 4) co_return;
    AchievementController::UnlockAchievement(AchievementController::FiveNightmareBeastsAtOnce);
    getBeastAchievementOnce = false;
}

void NightmareWoodsAchievementManager::SetPlayerHit(bool value) {
    playerHit = value;
    // Saved at once as 1 or 0, the form that FirstFrame() compares with.
    SaveManager::SetInt(noHitKey, value);
}

void NightmareWoodsAchievementManager::OnFinish() {
    if (!playerHit) AchievementController::UnlockAchievement(AchievementController::TakeNoDamageInNightmareWoods);
}

REGISTER_COMPONENT(NightmareWoodsAchievementManager, FIELDS(firstBeastArea, firstBeast, allBeasts, noHitKey, playerNotHitStartArea, playerNotHitFinishArea))
