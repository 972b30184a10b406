#pragma once

#include "engine/core/Event.h"
#include "game/dialog/IDialogItem.h"

/// An entry of the dialog's queue that calls an action when everything before it has been read. An error in the action doesn't hold the dialog up.
class ActionTriggerItem : public IDialogItem {
public:
    explicit ActionTriggerItem(Listener<> action) : action(std::move(action)) {}

    void Run() override;
    bool IsFinished() override { return finished; }
    void Close() override {}

private:
    Listener<> action;
    bool finished = false;
};
