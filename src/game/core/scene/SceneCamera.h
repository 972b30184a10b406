#pragma once

#include <string>

#include "engine/core/Ref.h"
#include "engine/core/StartValues.h"
#include "engine/maths/Vector3.h"

class Animator;
class Camera;
class CameraShake;
class FollowPlayer;
class Object;

/// Where the camera looks, and how it shakes. A topic of GameController.
class SceneCamera {
public:
    // Found when the scene starts.
    static inline Ref<Camera> mainCamera;
    /// The rig: it follows the player, the camera in it shakes.
    static inline Ref<Object> mainCameraTransform;
    static inline Ref<FollowPlayer> mainCameraFollowPlayer;
    static inline Ref<Animator> mainCameraAnimator;
    static inline Ref<Object> mainCameraDialogAnchor;
    static inline Ref<CameraShake> cameraShake;

    static inline RunValue<float> originalCameraSpeed{100};
    static inline SceneValue<bool> cameraTargetChanged{false};

    static void SetCameraTarget(Ref<Object> aTarget);
    static void SetCameraTargetToPlayer();
    static bool CameraTargetNotPlayer() { return cameraTargetChanged; }
    static void SetCameraSpeed(float aSpeed);
    static void ResetCameraSpeed();
    /// Puts the camera's animator into a state; an empty name is "Idle", the usual one.
    static void SetCameraAnimState(const std::string& anAnimState, float transitionTime);
    static void ResetCameraAnimState() { SetCameraAnimState("", 0.25f); }
    /// How far the present state raises the view.
    static float GetCameraAnimOffset();
    static void InstantJumpCameraToPlayer();
    static void AttachObjectToCamera(Ref<Object> anObject);
    /// `leeway` is a part of the view on each side that doesn't count.
    static bool IsPointInCamera(const Vector3& point, float leeway = 0);
    /// What the view shows, in world units.
    static float GetRealWorldScreenHeight();
    static float GetRealWorldScreenWidth();
    static float GetRealWorldScreenDiag();
    /// The gamepad or phone shakes along unless told otherwise.
    static void ShakeScreen(float magnitude, float duration, bool performHaptic = true);
    /// Shakes the picture for one frame; called every frame, it goes on.
    static void VibrateScreen(float magnitude);
    static void StopScreenShake();
    static void RefreshPlayerShakeCap();
    static float GetCurrentCameraShake();
};
