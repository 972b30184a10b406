/*
 * Asks ScreenEffects for this area's background colour and rate when a collider with a Player
 * enters; other colliders change nothing.
 */
#include "game/core/camera/ChangeBackgroundColorArea.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScreenEffects.h"

void ChangeBackgroundColorArea::TriggerEnter(Ref<Collider> other) {
    if (other->Get<Player>()) ScreenEffects::ChangeBackgroundColor(backgroundColor, lerpSpeed);
}

REGISTER_COMPONENT(ChangeBackgroundColorArea, FIELDS(backgroundColor, lerpSpeed))
