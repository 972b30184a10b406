/*
 * Lets the vending machine be used again and switches off its description text as soon as an
 * object tagged Player enters the trigger.
 */
#include "game/companions/joxxi/StudentFoxVendingReenabler.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/world/things/DescriptionText.h"

void StudentFoxVendingReenabler::TriggerEnter(Ref<Collider> other) {
    if (!other->object->HasTag("Player")) return;
    vendingMachine->canInteract = true;
    descriptionText->canInteract = false;
}

REGISTER_COMPONENT(StudentFoxVendingReenabler, FIELDS(vendingMachine, descriptionText))
