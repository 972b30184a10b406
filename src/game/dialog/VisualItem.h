#pragma once

#include "engine/core/Ref.h"
#include "game/dialog/IDialogItem.h"

class DialogVisual;
class Object;

/// An entry of the dialog's queue that shows a picture until the player presses the action button.
class VisualItem : public IDialogItem {
public:
    explicit VisualItem(Ref<Object> visual) : visual(visual) {}

    void Run() override;
    virtual Ref<Object> GetPrefab();
    bool IsFinished() override { return !dialogVisual; }
    void Close() override;

private:
    Ref<Object> visual;
    Ref<DialogVisual> dialogVisual;
};
