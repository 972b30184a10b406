/*
 * Created publishes this instance in gameController, through which the static ShowUi reaches the
 * HUD; without an instance or a HUD the call does nothing.
 */
#include "game/core/GameController.h"

#include "engine/data/Register.h"
#include "game/core/Player.h"
#include "game/interface/HudController.h"
#include "game/save/GameTools.h"
#include "game/save/SaveManager.h"

void GameController::Created() {
    gameController = this;
    enemyLayers = systemEnemyLayers;
}

void GameController::Enabled() {
    canTriggerInteractions = true;
    money = SaveManager::GetMoney();
}

void GameController::Frame() {}

void GameController::ShowUi(bool enable) {
    if (gameController) gameController->SystemShowUi(enable);
}

void GameController::SystemShowUi(bool enable) {
    if (hudController) hudController->ShowUi(enable);
}

bool GameController::AreEnemiesInAttackRange() {
    constexpr float Range = 3;
    // Without a player the answer is false; otherwise enemies count within 3 units of his
    // position.
    return player && GameTools::AreEnemiesNearby(player->Position(), Range);
}

REGISTER_COMPONENT(GameController, FIELDS(systemEnemyLayers))
