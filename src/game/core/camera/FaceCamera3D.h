#pragma once

#include "engine/core/Component.h"

/// Keeps a flat figure turned to the camera while the view has depth.
class FaceCamera3D : public Component {
    COMPONENT(FaceCamera3D, Component)
public:
    bool scriptEnabled = false;
    /// The figure turns to the player instead.
    bool facePlayer = false;
    /// The figure rises over the ground as high as this object does.
    Ref<Object> mimicRise;
    /// The figure turns once and stays so.
    bool onlyOnStart = false;

    /// Switched off, the figure stands straight again.
    void EnableFaceCamera(bool enabled);

    void LateFrame() override;
};
