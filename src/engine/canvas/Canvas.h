#pragma once

#include "engine/core/Component.h"
#include "engine/maths/Color.h"
#include "engine/maths/Rect.h"

class CanvasElement;
class CanvasRect;
class Control;
class Painter;

/// An interface that lies over the picture of all cameras.
///
///     - object: Menu
///       Canvas: {referenceSize: [480, 270]}
///       children:
///       - object: Panel
///         CanvasRect: {anchors: center, size: [200, 120]}
///         Image: {sprite: interface/panel, mode: Sliced}
///         children:
///         - {object: Title, use: interface/label.template, CanvasRect: {anchors: top, anchored: [0, -16]}, Label: {text: Paused}}
///         - object: Resume
///           use: interface/button.template
///           CanvasRect: {size: [120, 20]}
///           Button: {clicked: [{on: /Pause:PauseMenu, call: Resume}], down: ../Quit}
///           children: [{object: Label, Label: {text: Go on}}]
///
/// Each object below has a CanvasRect, which says where in its parent it lies; objects with an Image or a Label get one
/// by themselves. Lengths are canvas units, and one unit is ScaleFactor screen pixels. An object's world position is its
/// place on the screen in pixels, from the bottom left. Children are drawn over their parents, later ones over earlier
/// ones. Place objects with `anchored`, not with `at`.
///
/// To see something: Image, Label. To use something: Button, Toggle, Slider, Dropdown, InputField, ScrollView. Templates
/// of all of them lie in `data/interface`. Around them: CanvasGroup fades, RectMask hides what sticks out. Which control the
/// keys act on is told by Selection. Everything works while time is stopped.
class Canvas : public Component {
    COMPONENT(Canvas, Component)
public:
    /// As many canvas units fit the window at least, as far as whole pixels allow.
    Vector2 referenceSize{480, 270};
    /// Canvases with a higher one lie over the others.
    int order = 0;

    /// Screen pixels in a canvas unit: a whole number, so that pixels stay square, unless the window is tiny.
    float ScaleFactor() const;

    void Created() override;
    void Enabled() override;

private:
    friend class Engine;
    friend class Selection;

    /// What was to be seen when the last frame ended, from back to front.
    struct Shown {
        Ref<CanvasElement> element;
        float alpha;
        Rect clip;
    };
    struct Surroundings {
        float alpha;
        Rect clip;
    };

    static std::vector<Ref<Canvas>> All();
    /// Gives everything its place.
    static void ArrangeAll();
    static void DrawAll(Painter& painter);
    /// The topmost element that catches the pointer there.
    static Ref<CanvasElement> ElementAt(Vector2 screenPoint);
    /// Where the selection starts when there is none.
    static Ref<Control> FirstControl();

    void FitScreen();
    void Arrange();
    void Arrange(const Ref<Object>& part, Surroundings around);
    void Draw(Painter& painter) const;

    std::vector<Shown> shown;
    /// Waiting to be drawn over the rest, with the alpha around them.
    std::vector<std::pair<Ref<Object>, float>> onTop;
};
