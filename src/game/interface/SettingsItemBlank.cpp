/*
 * Registers the blank item, naming no data fields here.
 */
#include "game/interface/SettingsItemBlank.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(SettingsItemBlank)
