/*
 * Lets OPTION_POOL_KEY count as an existing dialog sequence and asks the base about other keys.
 */
#include "game/characters/OptionPoolDialog.h"

#include "engine/data/Register.h"

bool OptionPoolDialog::CharacterDialogSequenceExists(const std::string& aShortDialogKey) {
    return aShortDialogKey == OPTION_POOL_KEY || Base::CharacterDialogSequenceExists(aShortDialogKey);
}

REGISTER_COMPONENT(OptionPoolDialog)
