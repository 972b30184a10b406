#include "game/world/looks/SeenThroughFigure.h"

#include <cmath>

#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/core/entities/Entity.h"
#include "game/world/looks/Silhouette.h"

void SeenThroughFigure::FirstFrame() {
    figure = object->GetAbove<Entity>();
    picture = object->GetAbove<SpriteRenderer>();
    isLimited = true;
    backLayer = frontLayer = Silhouette::LayerOf(0);
    backOrder = -100000;
    frontOrder = 100000;
}

void SeenThroughFigure::LateFrame() {
    const bool isLarge = picture && picture->sprite && picture->sprite->Size().y >= LeastHeight;
    sprite = isLarge ? picture->sprite : nullptr;
    if (!sprite) return;
    object->SetScale({picture->flipX ? -1.0f : 1.0f, 1, 1});
    if (!figure) return;
    // He may have moved since he took his place among the others: he would stand behind himself.
    figure->updateZRendering();
    backLayer = frontLayer = Silhouette::LayerOf(figure->currentEntityLayer);
    // His own silhouette lies right before that.
    frontOrder = static_cast<int>(std::floor(-10 * figure->Position().y)) - 1;
}

REGISTER_COMPONENT(SeenThroughFigure)
