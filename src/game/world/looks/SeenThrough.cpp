#include "game/world/looks/SeenThrough.h"

#include "engine/data/Register.h"
#include "engine/graphics/SpriteMask.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/core/entities/Entity.h"
#include "game/world/looks/Silhouette.h"

/// Figures are drawn so far before their own place, and their silhouettes right at it.
static constexpr int FiguresAhead = 3;

void SeenThrough::FirstFrame() {
    const Ref<SpriteRenderer> picture = Get<SpriteRenderer>();
    const Ref<SpriteMask> mask = Get<SpriteMask>();
    if (!picture || !mask) return;
    // At the same order the thing, which is younger than the player, covers him.
    mask->frontOrder = picture->order - FiguresAhead;
    if (const Ref<Entity> thing = Get<Entity>()) mask->backLayer = mask->frontLayer = Silhouette::LayerOf(thing->currentEntityLayer);
}

// After the entity has found its place.
REGISTER_COMPONENT(SeenThrough, ORDER(10))
