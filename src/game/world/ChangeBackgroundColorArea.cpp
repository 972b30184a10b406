/*
 * Asks GameController for a new background colour when the player's collider enters. Colour and
 * speed both come from this area's own fields.
 */
#include "game/world/ChangeBackgroundColorArea.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/GameController.h"
#include "game/core/Player.h"

void ChangeBackgroundColorArea::TriggerEnter(Ref<Collider> other) {
    if (other->Get<Player>()) GameController::ChangeBackgroundColor(backgroundColor, lerpSpeed);
}

REGISTER_COMPONENT(ChangeBackgroundColorArea, FIELDS(backgroundColor, lerpSpeed))
