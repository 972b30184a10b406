/*
 * Shows a text at its object's place. Bounds and Draw each lay the text out anew and share PoseOf,
 * so both follow changed fields at once and agree on where the text lies.
 */
#include "engine/graphics/TextMesh.h"

#include <cmath>

#include "engine/data/Register.h"

namespace {
constexpr float PixelsPerUnit = 16;
}

Matrix TextMesh::PoseOf(const TextLayout& layout) const {
    // Relies on the order of Anchor, three to a row: BottomRight is 8, so column 2 and row 2,
    // which moves the text left by its whole width and up by its whole height.
    const int place = static_cast<int>(anchor);
    const float pixel = characterSize / PixelsPerUnit;
    // Half a pixel off, letters would no longer lie on the pixels of the picture behind.
    const float x = -std::round(layout.Size().x * static_cast<float>(place % 3) / 2), y = std::round(layout.Size().y * static_cast<float>(place / 3) / 2);
    return object->World() * Matrix::FromPose({x * pixel, y * pixel}, {}, {pixel, pixel, 1});
}

Box TextMesh::Bounds() const {
    const TextLayout layout = LayOut();
    const Matrix pose = PoseOf(layout);
    const Vector3 right = pose.right * (layout.Size().x / 2), up = pose.up * (layout.Size().y / 2);
    return Box::Around(pose.Point({layout.Size().x / 2, -layout.Size().y / 2}), right, up);
}

void TextMesh::Draw(Painter& painter) const {
    const TextLayout layout = LayOut();
    layout.Draw(painter, material, PoseOf(layout), color);
}

REGISTER_COMPONENT(TextMesh, FIELDS(text, font, fontSize, characterSize, anchor, alignment, usesMarkup))
