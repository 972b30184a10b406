#pragma once

/// An entry of the dialog's queue: a line, a question, or what happens between two lines.
class IDialogItem {
public:
    virtual ~IDialogItem() = default;

    virtual void Run() = 0;
    virtual bool IsFinished() = 0;
    /// Ends it early.
    virtual void Close() = 0;
};
