/*
 * Greets the player with `initShop` until the shop is `Finished`, then goes by way of `introShop`
 * to `shop` or `saidNo`, as his choice decides.
 */
#include "game/story/town/BackalleyDudeWeaponShop.h"

#include "engine/data/Register.h"
#include "game/characters/npc/SceneCapableDialog.h"
#include "game/save/AchievementController.h"
#include "game/story/town/WeaponShopSceneController.h"

NextPoint BackalleyDudeWeaponShop::GetNextPoint(const std::string& point) {
    if (WeaponShopSceneController::GetProgress() < WeaponShop::Finished) {
        return {"initShop", [] {
                    WeaponShopSceneController::SetProgress(WeaponShop::Finished);
                    AchievementController::UnlockAchievement(AchievementController::GetBackAlleyMerchant);
                }};
    }
    // Only after these three points is a choice read. From any other, such as `shop` itself, the
    // talk starts over at `introShop`.
    if (point != "initShop" && point != "introShop" && point != "saidNo") return {"introShop"};
    switch (GetNPC()->GetCharacterOptionResult(point)) {
        case 0: return {"shop"};
        case 1: return {"saidNo"};
        default: return {"introShop"};
    }
}

REGISTER_COMPONENT(BackalleyDudeWeaponShop)
