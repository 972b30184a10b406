/*
 * Trigger callbacks keep the flags, the entry count and the events up to date, and the simple
 * questions read that stored state. IsPlayerInAreaImmediate compares positions instead.
 */
#include "game/world/areas/PlayerAreaCheck.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"

Ref<Collider> PlayerAreaCheck::GetCollider() const { return Get<Collider>(); }

bool PlayerAreaCheck::IsPlayerInAreaImmediate() const { return ScenePlayer::player && GetCollider()->Bounds().Contains(ScenePlayer::player->Position()); }

// After one entry, two calls give true and then false, even if he is still inside.
bool PlayerAreaCheck::IsPlayerHereSinceLastCheck() { return std::exchange(playerHereSinceLastCheck, false); }

void PlayerAreaCheck::TriggerEnter(Ref<Collider> other) {
    if (!other->Get<Player>()) return;
    playerInArea = playerHereSinceLastCheck = playerHereEver = true;
    ++playerEnterCount;
    // Comes last, so that listeners find the flags and the count already changed.
    playerEnterEvent.Raise();
}

void PlayerAreaCheck::TriggerLeave(Ref<Collider> other) {
    if (!other->Get<Player>()) return;
    playerInArea = false;
    playerLeaveEvent.Raise();
}

REGISTER_COMPONENT(PlayerAreaCheck, FIELDS(playerEnterEvent, playerLeaveEvent))
