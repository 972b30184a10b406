/*
 * Shifts the player by playerMove times the frame time: 2 units a second make 0.04 in a frame of
 * 0.02.
 */
#include "game/world/areas/MovePlayerArea.h"

#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"

void MovePlayerArea::TriggerStay(Ref<Collider> other) {
    if (const Ref<Player> player = other->Get<Player>()) player->SetPosition(player->Position() + playerMove * Clock::FrameTime());
}

REGISTER_COMPONENT(MovePlayerArea, FIELDS(playerMove))
