/*
 * Registers the input field, naming no data fields here.
 */
#include "game/interface/SettingsInputField.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(SettingsInputField)
