/*
 * Puts together one log line per frame from the names of the parent and the object, the sorting
 * layer, the order in it and the Z position. The renderer is looked up at first use and then kept.
 */
#include "game/world/looks/LogSpriteDepth.h"

#include "engine/core/Log.h"
#include "engine/data/Register.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/platform/Text.h"

void LogSpriteDepth::Frame() {
    if (!spriteRenderer) spriteRenderer = Get<SpriteRenderer>();
    const Ref<Object> parent = object->Parent();
    // Without a parent, the line starts with the dot.
    Log::Message((parent ? parent->GetName() : "") + "." + object->GetName() + " | SortingLayer: " + spriteRenderer->sortingLayer.GetName() +
                 " | OrderInLayer: " + std::to_string(spriteRenderer->order) + " | Z: " + Text::From(Position().z));
}

REGISTER_COMPONENT(LogSpriteDepth)
