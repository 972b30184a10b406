/*
 * Finds the highest tile map with ground under the feet, leaving out those sorted above the hero,
 * and picks a random sound from the first entry that lists its material.
 */
#include "game/core/player/StepSounds.h"

#include <limits>

#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/graphics/TileMap.h"
#include "game/core/tools/RandomTools.h"

Ref<AudioClip> StepSounds::At(const Vector3& feet) const {
    const Ref<SpriteRenderer> hero = object->GetBelow<SpriteRenderer>();
    std::string below;
    int highest = std::numeric_limits<int>::min();
    for (const Ref<TileMap>& map : Object::FindAll<TileMap>()) {
        const int layer = map->sortingLayer.Index();
        // Maps above him don't count, such as a bridge that he walks under.
        if (layer < highest || (hero && layer > hero->sortingLayer.Index())) continue;
        const std::string ground = map->MadeOf(feet);
        // A map without ground here doesn't raise the limit, so a lower one still counts. Of two
        // maps on the same layer, the later one found wins.
        if (ground.empty()) continue;
        below = ground;
        highest = layer;
    }
    for (const Ground& each : grounds) {
        if (std::ranges::count(each.madeOf, below)) return RandomTools::RandomEntry(each.sounds);
    }
    return nullptr;
}

REGISTER_RECORD(StepSounds::Ground, FIELDS(madeOf, sounds))
REGISTER_COMPONENT(StepSounds, FIELDS(grounds))
