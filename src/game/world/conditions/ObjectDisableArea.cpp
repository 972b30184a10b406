/*
 * Turns the player's entry and exit each into a command for one shared list of objects. Colliders
 * without a Player on their object are ignored.
 */
#include "game/world/conditions/ObjectDisableArea.h"

#include "engine/core/Objects.h"
#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"

void ObjectDisableArea::TriggerEnter(Ref<Collider> other) {
    if (other->Get<Player>()) Perform(onEnterArea);
}

void ObjectDisableArea::TriggerLeave(Ref<Collider> other) {
    if (other->Get<Player>()) Perform(onExitArea);
}

void ObjectDisableArea::Perform(Command command) {
    // DoNothing has to be sorted out first, since EnableObjects knows only on and off and would
    // take it for Disable.
    if (command != Command::DoNothing) EnableObjects(command == Command::Enable);
}

void ObjectDisableArea::EnableObjects(bool enable) { Objects::SetActive(objects, enable); }

REGISTER_COMPONENT(ObjectDisableArea, FIELDS(objects, onEnterArea, onExitArea))
