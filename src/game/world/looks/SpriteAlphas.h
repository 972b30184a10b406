#pragma once

#include <utility>
#include <vector>

#include "engine/core/Object.h"

class SpriteRenderer;

/// Sprites that fade together, each with the alpha it has when nothing is faded.
class SpriteAlphas {
public:
    /// Adding one that is missing or known already changes nothing.
    void Add(const Ref<SpriteRenderer>& renderer);
    /// Adds all sprites on an object and below.
    void AddAll(const Ref<Object>& object);
    /// 1: each sprite has its own alpha, 0: none can be seen.
    void Show(float part) const;

private:
    std::vector<std::pair<Ref<SpriteRenderer>, float>> initalAlphas;
};
