/*
 * Registers the component with showVendingMachine as its one listed field.
 */
#include "game/companions/alice/AliceFlashbackVendingController.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(AliceFlashbackVendingController, FIELDS(showVendingMachine))
