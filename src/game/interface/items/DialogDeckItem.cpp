/*
 * Registers the tape's number and insert line as data fields.
 */
#include "game/interface/items/DialogDeckItem.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(DialogDeckItem, FIELDS(dialogDeckId, insertDialogKey))
