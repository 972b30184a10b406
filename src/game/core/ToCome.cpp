// Operations that others are about to write. A real one takes the place of its stand-in here by itself.
#include "engine/core/Scenes.h"
#include "game/core/GameController.h"

#define STAND_IN __attribute__((weak))

STAND_IN void GameController::InvokeEnemyKilledNextFrame() {}
STAND_IN bool GameController::IsPlayerInNoSlashArea() { return false; }
STAND_IN bool GameController::HandlePlayerDeath() { return true; }
STAND_IN bool GameController::ShouldFlashOnLastHit() { return true; }
STAND_IN bool GameController::ShouldPlayDeathSound() { return true; }
STAND_IN void GameController::QuitToTitle() { LoadScene(Scenes::Names().front()); }
