#pragma once

#include "engine/canvas/InputField.h"

/// A text to write in a row of the settings.
class SettingsInputField : public InputField {
    COMPONENT(SettingsInputField, InputField)
};
