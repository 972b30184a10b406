/*
 * Keeps a number between two ends and shows it as a part of the way. Keys and pointer both go
 * through SetValue, which limits the number and raises `changed` only on a difference.
 */
#include "engine/canvas/Slider.h"

#include <algorithm>
#include <cmath>

#include "engine/canvas/CanvasRect.h"
#include "engine/data/Register.h"

// Limits after rounding, so an end that isn't whole still holds: with a max of 2.5, 2.7 rounds to
// 3 and becomes 2.5.
float Slider::Allowed(float wanted) const { return std::max(min, std::min(max, wholeNumbers ? std::round(wanted) : wanted)); }

void Slider::SetValue(float wanted) {
    const float previous = Value();
    value = Allowed(wanted);
    if (value != previous) changed.Raise(value);
}

void Slider::Arrange() {
    Base::Arrange();
    const float part = max > min ? (Value() - min) / (max - min) : 0;
    if (fill) fill->SetAnchors({{0, 0}, {part, 1}});
    if (knob) knob->SetAnchors({{part, 0.5f}, {part, 0.5f}});
}

bool Slider::Move(Vector2 direction) {
    // Unused, so Selection goes on to the neighbour above or below.
    if (direction.x == 0) return false;
    // At least 1 for whole numbers: from 0 to 4 a tenth would round to 0 and the keys would do
    // nothing.
    const float step = wholeNumbers ? std::max(1.0f, std::round((max - min) / 10)) : (max - min) / 10;
    SetValue(Value() + std::copysign(step, direction.x));
    return true;
}

void Slider::PointerMoved(Vector2 screenPoint) {
    const Ref<Object> way = knob ? knob->object->Parent() : object;
    const Rect inner = way->Get<CanvasRect>()->Inner();
    if (inner.width <= 0) return;
    const float place = way->ToLocal(Vector3(screenPoint, way->Position().z)).x - inner.x;
    SetValue(min + Clamp01(place / inner.width) * (max - min));
}

REGISTER_COMPONENT(Slider, FIELDS(min, max, wholeNumbers, fill, knob, changed, value), OPERATIONS(SetValue))
