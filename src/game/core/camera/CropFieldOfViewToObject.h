#pragma once

#include "engine/core/Component.h"

class Camera;

/// Keeps a camera on one thing, and its view as wide as that is. It may stutter like an old film.
class CropFieldOfViewToObject : public Component {
    COMPONENT(CropFieldOfViewToObject, Component)
public:
    bool cropFov = true;
    Ref<Object> focusTransform;
    /// In world units.
    float spriteWidth = 64;
    Ref<Camera> cam;
    bool frameStutter = false;
    /// So many pictures are left out after each.
    int frames = 10;
    int i = 0;

    void FirstFrame() override;
    void LateFrame() override;
    void Disabled() override;

private:
    void Stutter();
};
