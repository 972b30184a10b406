#pragma once

#include <vector>

#include "engine/core/Ref.h"

class Object;

/// What is done to all of a list. Those that are missing in it are passed over.
class Objects {
public:
    static void SetActive(const std::vector<Ref<Object>>& objects, bool value);
    static void Destroy(const std::vector<Ref<Object>>& objects);
};
