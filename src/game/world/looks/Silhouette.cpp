/*
 * Compares the figure's place with the last one applied and moves the renderers below to another
 * layer only when it has changed. `floor` starts at 0, so on floor 0 they keep the layers they
 * came with until the first change.
 */
#include "game/world/looks/Silhouette.h"

#include "engine/data/Register.h"
#include "engine/graphics/SortingLayer.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/core/entities/Entity.h"

void Silhouette::FirstFrame() {
    figure = object->GetAbove<Entity>();
    if (object->Parent()) picture = object->Parent()->Get<SpriteRenderer>();
}

void Silhouette::Frame() {
    if (!figure) return;
    const bool isOffTheGround = picture && (picture->sortingLayer.Index() < 0 || picture->sortingLayer.GetName() == "UpperLevel");
    // The value -1 stands beside the floor numbers, so one comparison notices both a change of
    // floor and leaving the ground.
    const int place = isOffTheGround ? OffTheGround : figure->currentEntityLayer;
    if (place == floor) return;
    floor = place;
    // Nothing there lets anybody through.
    const SortingLayer layer = place == OffTheGround ? picture->sortingLayer : LayerOf(floor);
    for (const Ref<SpriteRenderer>& each : object->GetAllBelow<SpriteRenderer>()) each->sortingLayer = layer;
}

REGISTER_COMPONENT(Silhouette)
