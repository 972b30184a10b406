/*
 * Registers the settings row, naming no data fields here.
 */
#include "game/interface/SettingsUIItem.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(SettingsUIItem)
