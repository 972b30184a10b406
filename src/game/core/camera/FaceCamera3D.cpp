/*
 * While enabled, lifts the figure in each late frame and then turns it along the line from its
 * target, in that order because the turn is worked out from the new place.
 */
#include "game/core/camera/FaceCamera3D.h"

#include "engine/data/Register.h"
#include "engine/graphics/Camera.h"
#include "game/core/player/Player.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"

void FaceCamera3D::EnableFaceCamera(bool enabled) {
    scriptEnabled = enabled;
    if (!enabled) object->SetRotation({});
}

void FaceCamera3D::LateFrame() {
    if (scriptEnabled) {
        if (mimicRise) {
            const Vector3 place = object->LocalPosition();
            object->SetLocalPosition({place.x, -mimicRise->Position().z, place.z});
        }
        const Ref<Component> target = facePlayer ? Ref<Component>(ScenePlayer::player) : Ref<Component>(SceneCamera::mainCamera);
        if (target) object->SetRotation(Quaternion::Looking(Position() - target->Position(), GameController::UP_VECTOR_3D));
    }
    // This happens even while `scriptEnabled` is false, so a figure that is not enabled by its
    // first late frame never turns.
    if (onlyOnStart) Destroy();
}

REGISTER_COMPONENT(FaceCamera3D, FIELDS(scriptEnabled, facePlayer, mimicRise, onlyOnStart))
