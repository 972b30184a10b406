#pragma once

#include "engine/canvas/InputField.h"

/// A field in the settings in which the player writes.
class SettingsInputField : public InputField {
    COMPONENT(SettingsInputField, InputField)
};
