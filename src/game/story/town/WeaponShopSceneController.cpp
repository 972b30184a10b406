/*
 * Activates the stage of the shop that fits its progress and the time passed since SaveTimePeriod.
 * This happens once, in Created, so later progress doesn't change the scene already on show.
 */
#include "game/story/town/WeaponShopSceneController.h"

#include "engine/data/Register.h"
#include "game/save/SaveManager.h"

void WeaponShopSceneController::SaveTimePeriod() { SaveManager::SetInt(TIME_KEY, SaveManager::GetCurrentTimePeriod()); }
// With no time saved, period 5 gives 5 - 99999 = -99994, so a wait that never began doesn't count
// as over.
int WeaponShopSceneController::GetTimeDifference() { return SaveManager::GetCurrentTimePeriod() - SaveManager::GetInt(TIME_KEY, 99999); }

bool WeaponShopSceneController::ShopAvailable() {
    // Progress beyond Built is enough by itself; Built still needs the waiting time.
    return GetProgress() > WeaponShop::Built || (GetProgress() > WeaponShop::Considered && GetTimeDifference() >= timeUntilFinishedShop);
}

void WeaponShopSceneController::Created() {
    if (const Ref<Object> stage = FindStage()) stage->SetActive(true);
}

Ref<Object> WeaponShopSceneController::FindStage() const {
    const WeaponShop progress = GetProgress();
    const int time = GetTimeDifference();
    // The latest stage is tried first. An unset one is passed over for an earlier one, and a wait
    // that is over shows the next stage without changing the progress.
    if (finishedShop && ShopAvailable()) return finishedShop;
    if (buildingShop && (progress > WeaponShop::Considered || (progress == WeaponShop::Considered && time >= timeUntilBuildingShop))) return buildingShop;
    if (consideringShop && (progress == WeaponShop::Considered || (progress == WeaponShop::Prank && time >= timeUntilConsiderShop))) return consideringShop;
    return tunnelPrank;
}

REGISTER_COMPONENT(WeaponShopSceneController, FIELDS(tunnelPrank, consideringShop, buildingShop, finishedShop))
