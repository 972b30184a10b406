/*
 * Translates between the position of the ScrollView above it and a handle that slides within its
 * parent's rectangle. The bar stores no position of its own: Arrange reads it from the view, and
 * the pointer writes it back through SetValue.
 */
#include "engine/canvas/ScrollBar.h"

#include <cmath>

#include "engine/canvas/CanvasRect.h"
#include "engine/canvas/ScrollView.h"
#include "engine/data/Register.h"

Ref<ScrollView> ScrollBar::View() const { return object->GetAbove<ScrollView>(); }

float ScrollBar::Value() const {
    const Ref<ScrollView> view = View();
    if (!view) return 1;
    return isHorizontal ? view->NormalizedPosition().x : view->NormalizedPosition().y;
}

void ScrollBar::SetValue(float value) {
    const Ref<ScrollView> view = View();
    if (!view) return;
    // Starts from both axes, so that the other one keeps its position.
    Vector2 position = view->NormalizedPosition();
    (isHorizontal ? position.x : position.y) = value;
    view->SetNormalizedPosition(position);
}

float ScrollBar::HandlePart() const {
    const Ref<ScrollView> view = View();
    const Vector2 seen = view ? view->SeenPart() : Vector2(1, 1);
    // Long lists leave something to grip.
    return std::max(isHorizontal ? seen.x : seen.y, 0.1f);
}

void ScrollBar::Arrange() {
    Base::Arrange();
    if (!handle) return;
    // The handle's start has only the rest of the way to travel: a part of 0.25 at value 1 starts
    // at 0.75 and ends at 1.
    const float part = HandlePart(), start = Clamp01(Value()) * (1 - part);
    handle->SetAnchors(isHorizontal ? Anchors{{start, 0}, {start + part, 1}} : Anchors{{0, start}, {1, start + part}});
}

float ScrollBar::PlaceOf(Vector2 screenPoint) const {
    const Ref<Object> way = handle->object->Parent();
    const Rect inner = way->Get<CanvasRect>()->Inner();
    const Vector2 point = way->ToLocal(Vector3(screenPoint, way->Position().z));
    return isHorizontal ? (point.x - inner.x) / inner.width : (point.y - inner.y) / inner.height;
}

void ScrollBar::PointerDown(Vector2 screenPoint) {
    if (!handle) return;
    const float part = HandlePart();
    // With a part of 0.2 and value 0.5 the handle's middle is at 0.5, so a press at 0.55 gives a
    // grip of 0.05, which keeps the handle from jumping.
    grip = PlaceOf(screenPoint) - (Value() * (1 - part) + part / 2);
    if (std::abs(grip) <= part / 2) return;
    // A press beside the handle brings its middle under the pointer.
    grip = 0;
    PointerMoved(screenPoint);
}

void ScrollBar::PointerMoved(Vector2 screenPoint) {
    const float part = HandlePart();
    // Reverses the sum in PointerDown. A handle that fills the way can't move, and would make this
    // divide by zero.
    if (handle && part < 1) SetValue(Clamp01((PlaceOf(screenPoint) - grip - part / 2) / (1 - part)));
}

REGISTER_COMPONENT(ScrollBar, FIELDS(isHorizontal, handle), OPERATIONS(SetValue))
