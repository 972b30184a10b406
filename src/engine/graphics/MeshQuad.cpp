/*
 * Draws one quad whose four corners are placed freely in the object's own coordinates, each with
 * its own colour.
 */
#include "engine/graphics/MeshQuad.h"

#include <array>

#include "engine/data/Register.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Painter.h"
#include "engine/graphics/Texture.h"

Box MeshQuad::Bounds() const {
    if (corners.empty()) return {Position(), {}};
    Box box{object->ToWorld(corners[0]), {}};
    for (const Vector3& corner : corners) box.Include(object->ToWorld(corner));
    return box;
}

void MeshQuad::Draw(Painter& painter) const {
    if (corners.size() < 4) return;
    // Texture points count down from the top left, so the lower left corner takes 0, 1.
    static constexpr Vector2 texturePoints[] = {{0, 1}, {1, 1}, {1, 0}, {0, 0}};
    std::array<Painter::Corner, 4> shape;
    for (size_t i = 0; i < 4; ++i) {
        // A corner without a colour of its own takes the renderer's alone.
        shape[i] = {object->ToWorld(corners[i]), texturePoints[i], i < colors.size() ? colors[i] * color : color};
    }
    painter.Quad(texture, material, shape);
}

REGISTER_COMPONENT(MeshQuad, FIELDS(texture, corners, colors))
