/*
 * Writes the text for "ui.title.version", a space and the application's version into the label; if
 * a standard exception is thrown on the way, it is logged and the label, if there is one, is
 * emptied.
 */
#include "game/interface/screens/SystemInfoDislay.h"

#include "engine/canvas/Label.h"
#include "engine/core/Log.h"
#include "engine/data/Register.h"
#include "engine/platform/Device.h"
#include "game/dialog/DialogManager.h"

void SystemInfoDislay::FirstFrame() {
    const Ref<Label> text = Get<Label>();
    try {
        text->text = DialogManager::GetDialogFromKey("ui.title.version") + " " + Device::ApplicationVersion();
    } catch (const std::exception& error) {
        if (text) text->text.clear();
        Log::Error(std::string("Error Getting System Info:\n") + error.what());
    }
}

REGISTER_COMPONENT(SystemInfoDislay)
