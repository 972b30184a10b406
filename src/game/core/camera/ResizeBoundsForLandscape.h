#pragma once

#include "engine/core/Component.h"

class BoxCollider;

/// Widens the box on its object with a wide screen.
class ResizeBoundsForLandscape : public Component {
    COMPONENT(ResizeBoundsForLandscape, Component)
public:
    Ref<BoxCollider> boxCollider;
    Vector2 originalSize;
    /// So much of the screen is added, and so much more.
    float scaleFactor = 1;
    float addToScale = 1;
    bool scaleX = true;
    bool scaleY = true;
    /// On an upright screen as well.
    bool scaleIfPortrait = false;
    Vector2 maxSize{9999, 9999};

    void Resize();

    void Created() override;
    void FirstFrame() override;
};
