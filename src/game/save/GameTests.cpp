/*
 * Searches the loaded spawn points for names used more than once and logs an error for each
 * repeat.
 */
#include "game/save/GameTests.h"

#include <unordered_map>

#include "engine/core/Log.h"
#include "game/world/ways/SpawnPoint.h"

namespace {
const std::string ERROR_HEADER = " ====!==== TEST FAILED: ";

std::string ParentName(const Ref<SpawnPoint>& point) {
    const Ref<Object> parent = point->object->Parent();
    return parent ? parent->GetName() : "";
}
}

void GameTests::TestUniqueWarpNames() {
    std::unordered_map<std::string, Ref<SpawnPoint>> known;
    for (const Ref<SpawnPoint>& point : Object::FindAll<SpawnPoint>()) {
        const std::string& name = point->object->GetName();
        // Keeps the first point of each name, so three alike give two errors, both naming the
        // first one's parent.
        const auto [earlier, isNew] = known.try_emplace(name, point);
        if (isNew) continue;
        Log::Error(ERROR_HEADER + "Warps have identical name " + name + ": Warps in " + ParentName(point) + " and " + ParentName(earlier->second));
    }
}
