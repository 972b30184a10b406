/*
 * Keeps the shared list of running masks and tells on which renderers a mask acts, what it covers
 * and how its shape is drawn. Enabled puts a mask into the list and Disabled takes it out.
 */
#include "engine/graphics/SpriteMask.h"

#include <utility>

#include "engine/core/SwapList.h"
#include "engine/data/Register.h"
#include "engine/graphics/Painter.h"
#include "engine/graphics/Renderer.h"
#include "engine/graphics/Sprite.h"

namespace {
std::vector<SpriteMask*> masks;
}

const std::vector<SpriteMask*>& SpriteMask::Running() { return masks; }
void SpriteMask::Enabled() { AddTo(masks, &SpriteMask::listPlace, *this); }
void SpriteMask::Disabled() { RemoveFrom(masks, &SpriteMask::listPlace, *this); }

bool SpriteMask::ActsOn(const Renderer& renderer) const {
    if (!HasShape()) return false;
    // Pairs compare the layer first and the order only within the same layer: between (0, 5) and
    // (1, 0), a renderer at (0, 9) is included and one at (1, 1) isn't.
    const std::pair place(renderer.sortingLayer.Index(), renderer.order);
    return !isLimited || (place >= std::pair(backLayer.Index(), backOrder) && place <= std::pair(frontLayer.Index(), frontOrder));
}

Box SpriteMask::Bounds() const {
    const Matrix& pose = object->World();
    if (!sprite) return {pose.origin, {}};
    const Rect area = sprite->Area();
    return Box::Around(pose.Point(Vector3(area.Center())), pose.right * (area.width / 2), pose.up * (area.height / 2));
}

// Needs a sprite; without one HasShape is false and ActsOn refuses every renderer.
void SpriteMask::Draw(Painter& painter) const { painter.SpriteRect(sprite, nullptr, sprite->Area(), Color(), 1 / sprite->pixelsPerUnit, object->World()); }

REGISTER_COMPONENT(SpriteMask, FIELDS(sprite, isLimited, backLayer, backOrder, frontLayer, frontOrder))
