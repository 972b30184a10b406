/*
 * Keeps each sprite's alpha from the moment it is added and works out every fade from that, so
 * fades don't pile up. Sprites should be added before they are faded, as a faded alpha would count
 * as full.
 */
#include "game/world/looks/SpriteAlphas.h"

#include <algorithm>

#include "engine/graphics/SpriteRenderer.h"

void SpriteAlphas::Add(const Ref<SpriteRenderer>& renderer) {
    const auto isSame = [&](const auto& each) { return each.first == renderer; };
    if (renderer && std::none_of(initalAlphas.begin(), initalAlphas.end(), isSame)) initalAlphas.emplace_back(renderer, renderer->color.a);
}

void SpriteAlphas::AddAll(const Ref<Object>& object) {
    for (const Ref<SpriteRenderer>& each : object->GetAllBelow<SpriteRenderer>(true)) Add(each);
}

void SpriteAlphas::Show(float part) const {
    for (const auto& [renderer, fullAlpha] : initalAlphas) {
        // A full alpha of 0.8 at part 0.5 gives 0.4.
        if (renderer) renderer->color.a = fullAlpha * part;
    }
}
