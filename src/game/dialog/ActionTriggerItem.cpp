#include "game/dialog/ActionTriggerItem.h"

#include "engine/core/Log.h"
#include "game/core/scene/GameController.h"
#include "game/dialog/DialogManager.h"

void ActionTriggerItem::Run() {
    finished = true;
    try {
        action();
    } catch (const std::exception& problem) {
        const std::string what = std::string("Error during Dialog Action: ") + problem.what();
        // Who has died or gone in the middle of a talk is missing from what comes of it.
        GameController::IsLeaving() ? Log::Message(what) : Log::Error(what);
    }
    DialogManager::Next();
}
