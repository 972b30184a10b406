/*
 * Sets a vending machine's ranges after the base defaults, so that these values win.
 */
#include "game/story/merchants/VendingMachine.h"

#include "engine/data/Register.h"

void VendingMachine::AuthoringDefaults() {
    Base::AuthoringDefaults();
    interactionRange = 2;
    noticeRange = 1;
    forgetRange = 2;
}

REGISTER_COMPONENT(VendingMachine, FIELDS(vendingMachineName))
