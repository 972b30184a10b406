#pragma once

#include "engine/core/Component.h"

class BoxCollider;

/// The land inside its box goes on for ever: the player who leaves on one side comes in on the other, with all who are with him.
///
/// Both sides have to look alike as far as the camera sees.
class InfiniteArea : public Component {
    COMPONENT(InfiniteArea, Component)
public:
    // Half the box's size and its middle.
    float extentsX = 0;
    float extentsY = 0;
    Vector3 center;

    Ref<Object> player;
    Ref<Object> mainCamera;
    /// A player who is further outside than this has got out in another way, and isn't brought back.
    float RANGE = 5;
    Ref<BoxCollider> collider;
    /// Whether the box moves or changes, and is measured each frame.
    bool dynamic = false;

    // The box is as wide as the screen, in whole units, and a bit more.
    bool useScreenWidth = false;
    float screenWidthAdditional = 2;
    float screenWidthUnits = 1;

    void UpdateBounds();
    void ResizeBounds();
    bool PlayerInRange() const;
    void WarpTo(const Vector3& position);
    void OnScreenReorient();

    void FirstFrame() override;
    void Frame() override;
};
