/*
 * Names the renderer's layer once, in the first frame; the object needs a Renderer.
 */
#include "game/world/looks/SetSortingLayer.h"

#include "engine/data/Register.h"
#include "engine/graphics/Renderer.h"

void SetSortingLayer::FirstFrame() { Get<Renderer>()->sortingLayer = sortingLayerName; }

REGISTER_COMPONENT(SetSortingLayer, FIELDS(sortingLayerName))
