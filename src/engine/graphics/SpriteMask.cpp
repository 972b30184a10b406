#include "engine/graphics/SpriteMask.h"

#include <utility>

#include "engine/data/Register.h"
#include "engine/graphics/Painter.h"
#include "engine/graphics/Renderer.h"
#include "engine/graphics/Sprite.h"

bool SpriteMask::ActsOn(const Renderer& renderer) const {
    if (!sprite) return false;
    const std::pair place(renderer.sortingLayer.Index(), renderer.order);
    return !isLimited || (place >= std::pair(backLayer.Index(), backOrder) && place <= std::pair(frontLayer.Index(), frontOrder));
}

void SpriteMask::Draw(Painter& painter) const { painter.SpriteRect(sprite, nullptr, sprite->Area(), Color(), 1 / sprite->pixelsPerUnit, object->World()); }

REGISTER_COMPONENT(SpriteMask, FIELDS(sprite, isLimited, backLayer, backOrder, frontLayer, frontOrder))
