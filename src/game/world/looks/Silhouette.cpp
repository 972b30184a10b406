#include "game/world/looks/Silhouette.h"

#include "engine/data/Register.h"
#include "engine/graphics/SortingLayer.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/core/entities/Entity.h"

void Silhouette::FirstFrame() { figure = object->GetAbove<Entity>(); }

void Silhouette::Frame() {
    if (!figure || figure->currentEntityLayer == floor) return;
    floor = figure->currentEntityLayer;
    const SortingLayer layer = LayerOf(floor);
    for (const Ref<SpriteRenderer>& each : object->GetAllBelow<SpriteRenderer>()) each->sortingLayer = layer;
}

REGISTER_COMPONENT(Silhouette)
