#pragma once

#include "engine/core/Component.h"

class BoxCollider;

/// Enlarges the BoxCollider beside it on a wide screen, so that its edges lie outside the view.
class ResizeBoundsForLandscape : public Component {
    COMPONENT(ResizeBoundsForLandscape, Component)
public:
    Ref<BoxCollider> boxCollider;
    Vector2 originalSize;
    /// What is added to the box: so many times the view's size, and so many units more.
    float scaleFactor = 1;
    float addToScale = 1;
    bool scaleX = true;
    bool scaleY = true;
    /// Enlarges the box on an upright screen as well.
    bool scaleIfPortrait = false;
    Vector2 maxSize{9999, 9999};

    void Resize();

    void Created() override;
    void FirstFrame() override;
};
