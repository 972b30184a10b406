#include "game/dialog/ActionTriggerItem.h"

#include "engine/core/Log.h"
#include "game/dialog/DialogManager.h"

void ActionTriggerItem::Run() {
    finished = true;
    try {
        action();
    } catch (const std::exception& problem) {
        Log::Error(std::string("Error during Dialog Action: ") + problem.what());
    }
    DialogManager::Next();
}
