#pragma once

#include <vector>

#include "engine/core/Object.h"

/// The objects that have moved, turned, changed size or layer since the last look, among those that someone watches.
class MovedObjects {
public:
    static void Watch(const Ref<Object>& object) { object->Watch(); }
    /// Each moved object once. Reading its pose afterwards is what makes it be listed again.
    static std::vector<Ref<Object>> Take();
};
