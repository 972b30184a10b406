#pragma once

#include <vector>

#include "engine/core/Component.h"

class Camera;
class FaceCamera3D;
class Follow3D;
class FollowPlayer;

/// Switches a scene between the flat view and one with depth: the cameras, the way the player moves, and the figures that turn to the camera.
class PerspectiveController : public Component {
    COMPONENT(PerspectiveController, Component)
public:
    Ref<FollowPlayer> cameraFollow;
    Ref<Follow3D> camera3DFollow;
    std::vector<Ref<Camera>> additionalCameras;
    /// Figures that turn to the camera.
    std::vector<Ref<FaceCamera3D>> faceCameraObjects;
    /// In the view with depth the camera looks at this object, and "up" leads the player towards it.
    Ref<Object> focusObject;
    bool startIn3d = false;
    bool currentIs3d = false;

    void SwitchTo3D() { SwitchPerspective(true); }
    void SwitchTo2D() { SwitchPerspective(false); }
    void TogglePerspective() { SwitchPerspective(!currentIs3d); }
    void SwitchPerspective(bool is3d);

    void FirstFrame() override;
};
