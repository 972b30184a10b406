/*
 * Lays a text out in screen pixels and converts the result to units of the object. SetText builds
 * the layout with its corner and scale, and the measuring and drawing methods call it anew each
 * time, so a changed field takes effect without any notice, at the price of one layout per call.
 */
#include "engine/canvas/Label.h"

#include <cmath>

#include "engine/canvas/CanvasRect.h"
#include "engine/data/Register.h"

/// A text in screen pixels over the rectangle of its label.
struct Label::Set {
    TextLayout layout;
    /// The text's top left corner, as seen from the object.
    Vector2 corner;
    /// Screen pixels in a unit of the object.
    Vector2 scale;
};

Label::Set Label::SetText() const {
    const Vector3 size = object->WorldScale();
    // The lower bound keeps the divisions by the scale finite when an object is scaled to zero.
    const Vector2 scale{std::max(std::abs(size.x), 1e-3f), std::max(std::abs(size.y), 1e-3f)};
    const Rect inner = object->Get<CanvasRect>()->Inner();
    const Vector2 room{inner.width * scale.x, inner.height * scale.y};
    const bool breaks = wraps && room.x > 0;
    const int pixels = static_cast<int>(std::round(static_cast<float>(fontSize) * scale.y));
    TextLayout layout(text, {.font = font, .size = pixels, .alignment = alignment, .width = breaks ? room.x : Infinity, .usesMarkup = usesMarkup});

    // A wrapped layout already spans the room's width and aligns its lines inside it, so nothing
    // is left to share out.
    const Vector2 free{breaks ? 0 : room.x - layout.Size().x, room.y - layout.Size().y};
    // The enum's number picks the share: with 30 pixels free, Top gives 0, Middle 15 and Bottom
    // 30. A text larger than its room has negative space and sticks out.
    const float left = free.x * static_cast<float>(alignment) / 2, top = free.y * static_cast<float>(place) / 2;
    const Vector2 corner{inner.x + std::floor(left) / scale.x, inner.y + inner.height - std::floor(top) / scale.y};
    return {std::move(layout), corner, scale};
}

Vector2 Label::TextSize() const {
    const Set set = SetText();
    return {set.layout.Size().x / set.scale.x, set.layout.Size().y / set.scale.y};
}

Vector2 Label::PlaceOf(int character) const {
    const Set set = SetText();
    const Vector2 pen = set.layout.PenAt(static_cast<size_t>(character));
    return set.corner + Vector2(pen.x / set.scale.x, pen.y / set.scale.y);
}

void Label::Draw(Painter& painter, const Color& tint) const {
    if (text.empty()) return;
    const Set set = SetText();
    Matrix pose = object->World() * Matrix::FromPose(Vector3(set.corner), {}, {1 / set.scale.x, 1 / set.scale.y, 1});
    // Only an unrotated text is moved to whole pixels, which keeps its letters sharp.
    if (pose.right.y == 0 && pose.up.x == 0) pose.origin = {std::round(pose.origin.x), std::round(pose.origin.y), pose.origin.z};
    set.layout.Draw(painter, material, pose, color * tint);
}

REGISTER_COMPONENT(Label, FIELDS(text, font, fontSize, alignment, place, wraps, usesMarkup))
