#pragma once

#include <vector>

#include "engine/core/Component.h"

class Sprite;

/// Gives a plant one of several looks when the scene starts, the same one each time the scene is loaded.
class Foliage : public Component {
    COMPONENT(Foliage, Component)
public:
    std::vector<Ref<Sprite>> randomSprite;

    void FirstFrame() override;
};

/// Marks a piece of the woods before the camera.
class ForestForegroundTile : public Component {
    COMPONENT(ForestForegroundTile, Component)
};
