/*
 * Holds up the dialog's queue until a timer or an event calls Finish, which moves on if this item
 * is still the current one.
 */
#include "game/dialog/PauseItem.h"

#include "engine/core/Log.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/DialogObject.h"

void PauseItem::Run() {
    if (!DialogManager::dialogManager) {
        Log::Error("ERROR: dialogManager was null when running a pause dialog.");
        return Finish();
    }
    if (DialogManager::currentTextBubble) DialogManager::currentTextBubble->Close();
    // Timer and event get a weak pointer, so neither keeps the item alive through this callback.
    const auto finish = [item = weak_from_this()] {
        if (const auto pause = item.lock()) pause->Finish();
    };
    if (!waitsForEvent) {
        DialogManager::dialogManager->After(duration, finish);
        return;
    }
    const std::shared_ptr<Event<>> event = pauseEvent.lock();
    // With the event gone or the condition unmet there is nothing to wait for.
    if (!event || (condition && !condition())) return Finish();
    whenRaised = Listener<>(finish);
    event->Add(whenRaised);
}

void PauseItem::Finish() {
    finished = true;
    if (const std::shared_ptr<Event<>> event = pauseEvent.lock()) event->Remove(whenRaised);
    // The dialog may have gone on without it.
    if (DialogManager::currentItem.get() == this) DialogManager::Next();
}
