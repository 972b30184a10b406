/*
 * Tells GameController when the player is in the area, while IsNoSlashValid answers whether
 * slashing is barred at this moment. The enemy and facing conditions count only if their flags are
 * set.
 */
#include "game/world/NoSlashArea.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/GameController.h"
#include "game/core/Player.h"
#include "game/save/GameTools.h"

bool NoSlashArea::IsNoSlashValid() const { return playerHere && NoEnemies() && PlayerFacing(); }

// With the flag off this holds at once, and no enemies are looked for.
bool NoSlashArea::NoEnemies() const { return !onlyIfNoEnemiesNearby || !GameController::AreEnemiesNearby(enemiesNearbyRadius); }

bool NoSlashArea::PlayerFacing() const { return !onlyIfPlayerFacing || GameTools::IsPlayerFacing(Position(), facingThreshold); }

void NoSlashArea::TriggerEnter(Ref<Collider> other) {
    if (!other->Get<Player>()) return;
    playerHere = true;
    GameController::RegisterNoSlashAreaEnter(this);
}

void NoSlashArea::TriggerLeave(Ref<Collider> other) {
    if (!other->Get<Player>()) return;
    playerHere = false;
    GameController::RegisterNoSlashAreaExit(this);
}

void NoSlashArea::Enabled() {
    // Disabled signs the area off but leaves playerHere as it was, so an area switched back on
    // around the player signs in again.
    if (playerHere) GameController::RegisterNoSlashAreaEnter(this);
}

void NoSlashArea::Disabled() { GameController::RegisterNoSlashAreaExit(this); }

REGISTER_COMPONENT(NoSlashArea, FIELDS(onlyIfNoEnemiesNearby, enemiesNearbyRadius, onlyIfPlayerFacing, facingThreshold))
