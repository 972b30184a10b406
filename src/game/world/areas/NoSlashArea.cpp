#include "game/world/areas/NoSlashArea.h"

#include "engine/data/Register.h"
#include "game/core/scene/GameController.h"
#include "game/save/GameTools.h"

bool NoSlashArea::IsNoSlashValid() const { return playerHere && NoEnemies() && PlayerFacing(); }

bool NoSlashArea::NoEnemies() const { return !onlyIfNoEnemiesNearby || !GameController::AreEnemiesNearby(enemiesNearbyRadius); }

bool NoSlashArea::PlayerFacing() const { return !onlyIfPlayerFacing || GameTools::IsPlayerFacing(Position(), facingThreshold); }

void NoSlashArea::Affect(bool isHere) {
    if (isHere) GameController::RegisterNoSlashAreaEnter(this);
    else GameController::RegisterNoSlashAreaExit(this);
}

REGISTER_COMPONENT(NoSlashArea, FIELDS(onlyIfNoEnemiesNearby, enemiesNearbyRadius, onlyIfPlayerFacing, facingThreshold))
