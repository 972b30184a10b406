/*
 * Chooses `thinkAboutShop` while the progress is `Prank`, with the step to `Considered` attached,
 * and `thinkAboutShop2` at any other stage.
 */
#include "game/story/town/BackalleyDudeConsiderShopScene.h"

#include "engine/data/Register.h"
#include "game/story/town/WeaponShopSceneController.h"

NextPoint BackalleyDudeConsiderShopScene::GetNextPoint(const std::string&) {
    if (WeaponShopSceneController::GetProgress() != WeaponShop::Prank) return {"thinkAboutShop2"};
    return {"thinkAboutShop", [] { WeaponShopSceneController::SetProgress(WeaponShop::Considered); }};
}

REGISTER_COMPONENT(BackalleyDudeConsiderShopScene)
