#pragma once

/// Something that waits its turn in the dialog: a line, or what happens between two.
class IDialogItem {
public:
    virtual ~IDialogItem() = default;

    virtual void Run() = 0;
    virtual bool IsFinished() = 0;
    /// Ends it early.
    virtual void Close() = 0;
};
