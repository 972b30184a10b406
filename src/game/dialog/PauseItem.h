#pragma once

#include <functional>
#include <memory>

#include "engine/core/Event.h"
#include "game/dialog/IDialogItem.h"

/// An entry of the dialog's queue that holds the dialog up for a while, or until something has happened.
class PauseItem : public IDialogItem, public std::enable_shared_from_this<PauseItem> {
public:
    explicit PauseItem(float duration) : duration(duration) {}
    explicit PauseItem(const std::shared_ptr<Event<>>& pauseEvent, std::function<bool()> condition = nullptr)
        : pauseEvent(pauseEvent), waitsForEvent(true), condition(std::move(condition)) {}

    void Run() override;
    /// An event that is gone will never be raised.
    bool IsFinished() override { return finished || (waitsForEvent && pauseEvent.expired()); }
    /// Whether the dialog only takes a breath, and doesn't wait for anything to happen.
    bool IsBreath() const { return !waitsForEvent; }
    /// Ends the pause for a dialog that doesn't wait for it any more.
    void Close() override { finished = true; }

private:
    void Finish();

    float duration = 0;
    std::weak_ptr<Event<>> pauseEvent;
    bool waitsForEvent = false;
    std::function<bool()> condition;
    Listener<> whenRaised;
    bool finished = false;
};
