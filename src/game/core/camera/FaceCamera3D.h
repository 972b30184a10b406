#pragma once

#include "engine/core/Component.h"

/// Keeps a flat figure turned to the camera where the view has depth.
class FaceCamera3D : public Component {
    COMPONENT(FaceCamera3D, Component)
public:
    bool scriptEnabled = false;
    /// To the player instead.
    bool facePlayer = false;
    /// Rises as this one does.
    Ref<Object> mimicRise;
    /// Turns once and is done.
    bool onlyOnStart = false;

    /// Off, it stands straight again.
    void EnableFaceCamera(bool enabled);

    void LateFrame() override;
};
