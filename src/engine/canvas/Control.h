#pragma once

#include "engine/canvas/CanvasPart.h"
#include "engine/core/Event.h"
#include "engine/data/Record.h"
#include "engine/maths/Color.h"
#include "engine/maths/Vector2.h"

class CanvasElement;
class Sprite;

/// What a control's picture is multiplied with in each state.
struct ControlTints {
    RECORD(ControlTints)
    Color normal;
    Color highlighted;
    Color pressed;
    Color selected;
    Color disabled{1, 1, 1, 0.5f};
};

/// What a control's picture is replaced with in each state. Unset: it stays as it is.
struct ControlSprites {
    RECORD(ControlSprites)
    Ref<Sprite> highlighted;
    Ref<Sprite> pressed;
    Ref<Sprite> selected;
    Ref<Sprite> disabled;
};

/// Something in a canvas that the player can select and use, by pointer, touch, keys or gamepad.
class Control : public CanvasPart {
    COMPONENT(Control, CanvasPart)
public:
    /// What lies below a disabled one fades.
    bool interactable = true;
    /// Shows the state. Unset: the element on the own object.
    Ref<CanvasElement> face;
    ControlTints tints;
    ControlSprites sprites;

    /// Where the selection goes from here.
    Ref<Control> up, down, left, right;
    /// Looks for a neighbour where none is set, and lets itself be found.
    bool findsNeighbours = true;

    Event<> selected;
    Event<> deselected;
    /// The pointer has come over it.
    Event<> highlighted;

    bool IsSelected() const;
    /// The control that lies in a direction: the one set, or else the nearest one. Disabled ones are passed over.
    Ref<Control> Neighbour(Vector2 direction) const;

    void Arrange() override;

protected:
    friend class Selection;

    /// The player has pressed the submit button on it, or has clicked it.
    virtual void Submit() {}
    virtual void Cancel() {}
    /// True when it used the direction itself, as a slider does.
    virtual bool Move(Vector2 /*direction*/) { return false; }
    /// A control that follows the pointer isn't clicked, and doesn't scroll the view it is in.
    virtual bool FollowsPointer() const { return false; }
    /// It leaves a finger to the view all the same, if that goes up or down first.
    virtual bool LetsScroll() const { return false; }
    virtual void PointerDown(Vector2 /*screenPoint*/) {}
    virtual void PointerMoved(Vector2 /*screenPoint*/) {}

private:
    Ref<Control> SetNeighbour(Vector2 direction) const;
    Ref<Control> NearestNeighbour(Vector2 direction) const;

    bool isHighlighted = false;
    bool isPressed = false;
};
