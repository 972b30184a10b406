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
        // While the player dies or leaves the scene, objects that the action needs may be gone already. That is no error.
        GameController::IsLeaving() ? Log::Message(what) : Log::Error(what);
    }
    DialogManager::Next();
}
