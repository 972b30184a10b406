#pragma once

#include "engine/canvas/Control.h"

class CanvasRect;
class Label;

/// Chooses one of several texts from a list that opens over the canvas.
///
/// The open list is a copy of the inactive `list` and becomes the dropdown's last child; the template's makes three, so an
/// open one has four. In the list lies a ScrollView; its content's first child is the inactive pattern, and a copy of it
/// for each option follows.
class Dropdown : public Control {
    COMPONENT(Dropdown, Control)
public:
    std::vector<std::string> options;
    /// Shows the chosen option.
    Ref<Label> label;
    Ref<Object> list;
    Event<int> changed;

    /// The number of the chosen option, from 0.
    int Value() const;
    void SetValue(int wanted);
    /// Without raising `changed`.
    void SetValueSilently(int wanted);

    void Open();
    void Close();
    bool IsOpen() const { return static_cast<bool>(openList); }

    void Arrange() override;
    void Disabled() override { Close(); }

protected:
    void Submit() override { IsOpen() ? Close() : Open(); }

private:
    friend class Selection;

    static Ref<Dropdown> OpenOne();
    bool IsInList(const Ref<Object>& part) const { return openList && part->IsInside(openList); }
    void FillList();
    void PlaceList();
    void Choose(int option);

    int value = 0;
    Ref<Object> openList;
};
