/*
 * Registers the row without a control, for use in scenes.
 */
#include "game/interface/settings/SettingsItemBlank.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(SettingsItemBlank)
