#pragma once

#include <vector>

#include "engine/core/Object.h"

/// The objects that have moved, turned, changed size, parent or layer, or begun to listen for touches since the last
/// look, among those that someone watches.
class MovedObjects {
public:
    /// From its next change on the object is listed. Read its pose first: only then can a change be noticed.
    static void Watch(Object& object) { object.watched = true; }
    /// Each one once. Reading its pose afterwards is what makes it be listed again.
    static std::vector<Ref<Object>> Take();
};
