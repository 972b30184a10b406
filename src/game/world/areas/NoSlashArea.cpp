/*
 * Registers with Surroundings while the effect lasts. Whether slashing is forbidden is worked out
 * anew at each call of IsNoSlashValid.
 */
#include "game/world/areas/NoSlashArea.h"

#include "engine/data/Register.h"
#include "game/core/scene/Surroundings.h"
#include "game/core/tools/GameTools.h"

// A condition that isn't asked for counts as met: with both switched off, it is enough that the
// player is inside.
bool NoSlashArea::IsNoSlashValid() const { return playerHere && NoEnemies() && PlayerFacing(); }

bool NoSlashArea::NoEnemies() const { return !onlyIfNoEnemiesNearby || !Surroundings::AreEnemiesNearby(enemiesNearbyRadius); }

bool NoSlashArea::PlayerFacing() const { return !onlyIfPlayerFacing || GameTools::IsPlayerFacing(Position(), facingThreshold); }

void NoSlashArea::Affect(bool isHere) {
    if (isHere) Surroundings::RegisterNoSlashAreaEnter(this);
    else Surroundings::RegisterNoSlashAreaExit(this);
}

REGISTER_COMPONENT(NoSlashArea, FIELDS(onlyIfNoEnemiesNearby, enemiesNearbyRadius, onlyIfPlayerFacing, facingThreshold))
