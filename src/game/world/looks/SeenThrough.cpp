#include "game/world/looks/SeenThrough.h"

#include "engine/data/Register.h"
#include "engine/graphics/SpriteMask.h"
#include "engine/graphics/SpriteRenderer.h"

void SeenThrough::FirstFrame() {
    const Ref<SpriteRenderer> picture = Get<SpriteRenderer>();
    const Ref<SpriteMask> mask = Get<SpriteMask>();
    if (picture && mask) mask->frontOrder = picture->order;
}

// After the entity has found its place.
REGISTER_COMPONENT(SeenThrough, ORDER(10))
