#pragma once

#include "engine/graphics/SpriteMask.h"

class Entity;
class SpriteRenderer;

/// Lets others be seen through somebody large, as SeenThrough does for trees and houses: whoever stands behind him shows as a
/// silhouette. It lies below his sprite and takes its shape. Small ones hide nobody. What belongs to no entity hangs before all who stand on the ground.
class SeenThroughFigure : public SpriteMask {
    COMPONENT(SeenThroughFigure, SpriteMask)
public:
    static constexpr float LeastHeight = 2.5f;
    Ref<Entity> figure;
    Ref<SpriteRenderer> picture;

    void FirstFrame() override;
    void LateFrame() override;
};
