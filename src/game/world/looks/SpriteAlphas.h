#pragma once

#include <utility>
#include <vector>

#include "engine/core/Object.h"

class SpriteRenderer;

/// Sprites that fade together, each with the alpha it has when nothing is faded.
class SpriteAlphas {
public:
    /// One that is missing or known already changes nothing.
    void Add(const Ref<SpriteRenderer>& renderer);
    /// All of an object's and below it.
    void AddAll(const Ref<Object>& object);
    void Show(float part) const;

private:
    std::vector<std::pair<Ref<SpriteRenderer>, float>> initalAlphas;
};
