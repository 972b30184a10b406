/*
 * Scrolls by moving the content's rectangle within its parent's, which is the view. Drags, wheel
 * turns, rolling on and set positions all change the anchored position and then call KeepInside. A
 * press calls Hold, then Drag for its steps, then LetGo; Drag measures the velocity that Arrange
 * uses up once nothing holds the content.
 */
#include "engine/canvas/ScrollView.h"

#include <cmath>

#include "engine/canvas/CanvasRect.h"
#include "engine/canvas/ScrollBar.h"
#include "engine/core/Clock.h"
#include "engine/data/Register.h"

namespace {
/// What is left of the speed after a second of rolling on.
constexpr float Roll = 0.08f;
constexpr float WheelStep = 24;

// Checks nothing: the content needs a parent that has a CanvasRect.
const CanvasRect& ViewOf(const CanvasRect& content) { return *content.object->Parent()->Get<CanvasRect>(); }
}

Vector2 ScrollView::Excess() const {
    // The content's size is in its own units, so its scale brings it to those of the view. The
    // result is negative where the content is smaller.
    const Vector2 view = ViewOf(*content).Size(), size = content->Size(), scale = content->object->Scale();
    return {size.x * scale.x - view.x, size.y * scale.y - view.y};
}

Vector2 ScrollView::SeenPart() const {
    if (!content) return {1, 1};
    const Vector2 view = ViewOf(*content).Size(), excess = Excess();
    // View plus excess is the content's length: a view of 100 with an excess of 300 shows 0.25.
    return {view.x / (view.x + std::max(excess.x, 0.0f)), view.y / (view.y + std::max(excess.y, 0.0f))};
}

Vector2 ScrollView::NormalizedPosition() const {
    if (!content) return {0, 1};
    const Rect view = ViewOf(*content).Inner(), inner = content->Inner();
    // Asked first, since it may move the object.
    content->Anchored();
    const Vector2 place = content->object->LocalPosition(), scale = content->object->Scale(), excess = Excess();
    // Measures how far the content's lower left corner lies before the view's: 60 units with an
    // excess of 200 is 0.3. An axis that fits would divide by zero or less, so it gets a fixed
    // value.
    return {excess.x > 0 ? (view.x - place.x - inner.x * scale.x) / excess.x : 0, excess.y > 0 ? (view.y - place.y - inner.y * scale.y) / excess.y : 1};
}

void ScrollView::SetNormalizedPosition(Vector2 position) {
    if (!content) return;
    const Vector2 excess = Excess(), change = position - NormalizedPosition();
    // The content moves against the position: from 0.3 to 0.5 with an excess of 200 it shifts by
    // -40. An axis that fits doesn't move.
    content->SetAnchored(content->Anchored() - Vector2(change.x * std::max(excess.x, 0.0f), change.y * std::max(excess.y, 0.0f)));
    KeepInside();
}

void ScrollView::KeepInside() {
    if (isUnrestricted || !content) return;
    const Rect view = ViewOf(*content).Inner(), inner = content->Inner();
    const Vector2 anchored = content->Anchored();
    const Vector2 place = content->object->LocalPosition(), scale = content->object->Scale(), excess = Excess();
    const Vector2 corner{place.x + inner.x * scale.x, place.y + inner.y * scale.y};
    // Content smaller than the view stays at its left and top edge; larger content can't be scrolled past its ends.
    const float left = std::clamp(corner.x, view.x - std::max(excess.x, 0.0f), view.x);
    // A negative excess lifts shorter content to the top: 60 units in a view of 100 put its bottom
    // 40 above the view's.
    const float bottom = excess.y > 0 ? std::clamp(corner.y, view.y - excess.y, view.y) : view.y - excess.y;
    // An axis that doesn't scroll is left where it was placed.
    const Vector2 change{horizontal ? left - corner.x : 0, vertical ? bottom - corner.y : 0};
    if (change != Vector2()) content->SetAnchored(anchored + change);
}

void ScrollView::Arrange() {
    if (!content) return;
    const float time = Clock::RealFrameTime();
    if (!isHeld && velocity.SquaredLength() > 1) {
        content->SetAnchored(content->Anchored() + velocity * time);
        // Raised to the frame's time, so the slowing doesn't depend on the frame rate: after half
        // a second about 0.28 of the speed is left.
        velocity *= std::pow(Roll, time);
    }
    KeepInside();
    const Vector2 seen = SeenPart();
    if (horizontalBar) horizontalBar->object->SetActive(horizontal && seen.x < 1);
    if (verticalBar) verticalBar->object->SetActive(vertical && seen.y < 1);
}

void ScrollView::Hold() {
    isHeld = true;
    // Touching rolling content stops it.
    velocity = {};
}

void ScrollView::Drag(Vector2 screenStep) {
    if (!content) return;
    // Screen pixels become units of the parent, in which the content is anchored; an axis scaled
    // to zero gets no step.
    const Vector3 size = content->object->Parent()->WorldScale();
    const Vector2 step{horizontal && size.x != 0 ? screenStep.x / size.x : 0, vertical && size.y != 0 ? screenStep.y / size.y : 0};
    content->SetAnchored(content->Anchored() + step);
    KeepInside();
    // Fingers slow down unevenly before they let go.
    if (Clock::RealFrameTime() > 0) velocity = Blend(velocity, step / Clock::RealFrameTime(), 0.5f);
}

void ScrollView::TurnWheel(Vector2 notches) {
    if (!content) return;
    // Otherwise an earlier roll would go on after the wheel's step.
    velocity = {};
    content->SetAnchored(content->Anchored() - Vector2(horizontal ? notches.x : 0, vertical ? notches.y : 0) * WheelStep);
    KeepInside();
}

REGISTER_COMPONENT(ScrollView, FIELDS(content, horizontal, vertical, isUnrestricted, horizontalBar, verticalBar))
