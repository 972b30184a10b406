#pragma once

#include "engine/core/Event.h"
#include "game/dialog/IDialogItem.h"

/// Does something when the dialog has come so far. An error in it doesn't hold the dialog up.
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
