#pragma once

#include "engine/core/Component.h"
#include "engine/maths/Rect.h"

class DataNode;
class DataReader;

/// Where in its parent a rectangle is fixed, as parts of the parent's size from the bottom left. When the two corners
/// differ, the rectangle stretches with the parent. In data: `center`, `top`, `topLeft` and so on for a point; `fill`,
/// `fillTop`, `fillLeft` and so on for the whole parent or one of its edges; or two or four numbers.
struct Anchors {
    Vector2 min{0.5f, 0.5f};
    Vector2 max{0.5f, 0.5f};

    bool operator==(const Anchors&) const = default;
};
void ReadValue(Anchors& value, const DataNode& node, DataReader& reader);

/// The rectangle of an object in a canvas. Lengths are canvas units; its object's position is the pivot, in screen pixels.
///
/// Everything here acts at once and reads back at once, as does moving the object itself: by hand, by a clip or by giving
/// it another parent. What depends on the parent's size follows at the end of the frame at the latest.
class CanvasRect : public Component {
    COMPONENT(CanvasRect, Component)
public:
    /// Drawn over the rest of its canvas and free of the masks around it, as an open list is.
    bool isOnTop = false;

    const Anchors& GetAnchors() const { return anchors; }
    void SetAnchors(const Anchors& value);
    /// The point that lies on the object, as a part of the own size from the bottom left.
    Vector2 Pivot() const { return pivot; }
    void SetPivot(Vector2 value);
    /// From the anchors to the pivot.
    Vector2 Anchored() const;
    void SetAnchored(Vector2 value);

    Vector2 Size() const;
    void SetSize(Vector2 value);
    void SetWidth(float width) { SetSize({width, Size().y}); }
    void SetHeight(float height) { SetSize({Size().x, height}); }
    /// As seen from the own object: the pivot is at 0, 0.
    Rect Inner() const;

    /// The upright rectangle that it takes up on the screen, in pixels.
    Rect OnScreen() const;
    bool Contains(Vector2 screenPoint) const;

    void Created() override { Settle(); }
    void Enabled() override { Settle(); }

private:
    friend class Canvas;

    const CanvasRect* ParentRect() const;
    /// The anchors' point, as seen from the parent's object.
    Vector2 Reference() const;
    /// Brings anchored place and object in line, whichever of them was changed.
    void Settle() const;
    void SettleBelow() const;
    template <class Action>
    void Change(Action action);

    Anchors anchors;
    Vector2 pivot{0.5f, 0.5f};
    /// On an axis where it stretches: what it is larger than the part between its anchors.
    Vector2 size{100, 100};
    mutable Vector2 anchored;
    /// Where Settle last put the object. Copied with it, so that a copy isn't taken for one moved by hand.
    mutable Vector2 placed;
    mutable Ref<Object> settledIn;
    mutable bool isSettled = false;
};
