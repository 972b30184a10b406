#pragma once

#include "engine/core/Component.h"

class BoxCollider;

/// The land inside its box goes on for ever: who leaves on one side comes in on the other, with all who are with him.
///
/// Both sides have to look alike as far as the camera sees.
class InfiniteArea : public Component {
    COMPONENT(InfiniteArea, Component)
public:
    // As the box says.
    float extentsX = 0;
    float extentsY = 0;
    Vector3 center;

    Ref<Object> player;
    Ref<Object> mainCamera;
    /// Who is further outside has got out in another way.
    float RANGE = 5;
    Ref<BoxCollider> collider;
    /// The box moves or changes.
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
