#pragma once

#include "engine/canvas/Control.h"

class CanvasRect;
class Label;

/// Lets the player write a text of one line. Phones show their keyboard while it has the focus.
class InputField : public Control {
    COMPONENT(InputField, Control)
public:
    /// Shows the text; moved inside its parent when the text is too long for it.
    Ref<Label> label;
    /// Seen while the text is empty.
    Ref<Object> hint;
    /// Stands where the next letter goes.
    Ref<CanvasRect> caret;
    /// Most letters that it takes; 0 for any number.
    int limit = 0;
    Event<const std::string&> changed;

    const std::string& GetText() const { return text; }
    void SetText(const std::string& value);
    /// Without raising `changed`.
    void SetTextSilently(const std::string& value);

    bool HasFocus() const;
    void Focus();
    void ReleaseFocus();

    void Arrange() override;
    void Disabled() override { ReleaseFocus(); }

protected:
    void Submit() override { HasFocus() ? ReleaseFocus() : Focus(); }

private:
    friend class Selection;

    static Ref<InputField> Focused();
    /// Takes in what was typed in this frame.
    void Type();
    /// Pressed now, or held long enough to act again.
    bool Acts(const char* key);

    std::string text;
    /// Counts letters.
    size_t caretPlace = 0;
    float nextRepeat = 0;
    float lastChange = 0;
};
