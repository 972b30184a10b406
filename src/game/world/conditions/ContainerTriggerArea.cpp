/*
 * Turns the player's entering or leaving of a trigger area into one order to a container. Other
 * colliders are ignored.
 */
#include "game/world/conditions/ContainerTriggerArea.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"
#include "game/world/conditions/Container.h"

void ContainerTriggerArea::TriggerEnter(Ref<Collider> other) {
    if (other->Get<Player>()) Perform(onEnterArea);
}

void ContainerTriggerArea::TriggerLeave(Ref<Collider> other) {
    if (other->Get<Player>()) Perform(onExitArea);
}

// DoNothing has to be sorted out first, since the comparison with Enable would turn it into a
// switching off.
void ContainerTriggerArea::Perform(Command command) {
    if (container && command != Command::DoNothing) container->SetChildrenEnabled(command == Command::Enable);
}

REGISTER_COMPONENT(ContainerTriggerArea, FIELDS(container, onEnterArea, onExitArea))
