/*
 * Picks the line for the shop's building: a first one that depends on `Story::joxxiMachine`, and
 * `buildShop2` once either first line has been said.
 */
#include "game/story/town/BackalleyDudeBuildShopScene.h"

#include "engine/data/Register.h"
#include "game/characters/npc/SceneCapableDialog.h"
#include "game/story/town/WeaponShopSceneController.h"

NextPoint BackalleyDudeBuildShopScene::GetNextPoint(const std::string&) {
    const auto startBuilding = [] {
        // Only `Considered` is moved on, so a later talk can't take a finished shop back to
        // `Built`.
        if (WeaponShopSceneController::GetProgress() == WeaponShop::Considered) WeaponShopSceneController::SetProgress(WeaponShop::Built);
    };
    if (GetNPC()->HasSaidDialogLine("buildShop") || GetNPC()->HasSaidDialogLine("buildShopJoxxi")) return {"buildShop2", startBuilding};
    return {Story::joxxiMachine > JoxxiMachine::JoxxiJoined ? "buildShopJoxxi" : "buildShop", startBuilding};
}

REGISTER_COMPONENT(BackalleyDudeBuildShopScene)
