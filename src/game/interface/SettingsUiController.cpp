#include "game/interface/SettingsUiController.h"

#include "engine/data/Register.h"
#include "engine/platform/Device.h"

std::string SettingsUiController::GetSettingsTextDump() {
    return "\nVersion " + Device::ApplicationVersion() + ", " + Device::Model() + "\n";
}

REGISTER_COMPONENT(SettingsUiController)
