/*
 * Registers the settings' text field, which lists no fields or operations.
 */
#include "game/interface/settings/SettingsInputField.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(SettingsInputField)
