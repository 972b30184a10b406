/*
 * Lends one ground of a map as a mask; the map is looked up once, on creation.
 */
#include "engine/graphics/GroundMask.h"

#include "engine/data/Register.h"
#include "engine/graphics/TileMap.h"

void GroundMask::Created() { map = Get<TileMap>(); }

Box GroundMask::Bounds() const { return map ? map->Bounds() : Box(); }

void GroundMask::Draw(Painter& painter) const { map->DrawShape(painter, ground); }

REGISTER_COMPONENT(GroundMask, FIELDS(ground))
