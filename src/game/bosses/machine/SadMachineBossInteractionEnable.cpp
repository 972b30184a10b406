/*
 * Switches canInteract on for one machine or for all it finds, once a collider that yields a
 * Player enters; nothing here switches it off again.
 */
#include "game/bosses/machine/SadMachineBossInteractionEnable.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"
#include "game/story/machine/SadMachine.h"

void SadMachineBossInteractionEnable::TriggerEnter(Ref<Collider> other) {
    if (!other->Get<Player>()) return;
    if (sadMachine) {
        sadMachine->canInteract = true;
        return;
    }
    for (const Ref<SadMachine>& each : Object::FindAll<SadMachine>()) each->canInteract = true;
}

REGISTER_COMPONENT(SadMachineBossInteractionEnable, FIELDS(sadMachine))
