#pragma once

#include "engine/core/Component.h"

class Camera;

/// On a camera: keeps it turned to one object, and its view as wide as that object is. The picture may stutter like an old film.
class CropFieldOfViewToObject : public Component {
    COMPONENT(CropFieldOfViewToObject, Component)
public:
    bool cropFov = true;
    Ref<Object> focusTransform;
    /// The object's width in world units.
    float spriteWidth = 64;
    Ref<Camera> cam;
    bool frameStutter = false;
    /// How many pictures are left out after each one that is drawn.
    int frames = 10;
    int i = 0;

    void FirstFrame() override;
    void LateFrame() override;
    void Disabled() override;

private:
    void Stutter();
};
