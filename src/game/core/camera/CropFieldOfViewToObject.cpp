/*
 * Turns the camera to its focus in each late frame and derives the field of view from the distance
 * between them; the stutter runs apart from this, even without a focus.
 */
#include "game/core/camera/CropFieldOfViewToObject.h"

#include <cmath>

#include "engine/data/Register.h"
#include "engine/graphics/Camera.h"
#include "engine/maths/Constants.h"
#include "game/core/scene/GameController.h"

void CropFieldOfViewToObject::FirstFrame() {
    cam = Get<Camera>();
    i = frames + 1;
}

void CropFieldOfViewToObject::LateFrame() {
    if (frameStutter) Stutter();
    if (!focusTransform) return;
    const Vector3 way = focusTransform->Position() - Position();
    object->SetRotation(Quaternion::Looking(way, GameController::UP_VECTOR_3D));
    if (cropFov) cam->fieldOfView = 2 * std::atan2(spriteWidth, way.Length()) * DegreesPerRadian;
}

// With `frames` at 2, `i` runs 3, 1, 2, 3: one picture is shown, then two are left out.
void CropFieldOfViewToObject::Stutter() {
    const bool isShown = frames < i;
    cam->SetEnabled(isShown);
    i = isShown ? 1 : i + 1;
}

void CropFieldOfViewToObject::Disabled() {
    // The stutter may have just switched the camera off, and no later frame here would switch it
    // on again.
    if (frameStutter && cam) cam->SetEnabled(true);
}

REGISTER_COMPONENT(CropFieldOfViewToObject, FIELDS(cropFov, focusTransform, spriteWidth, frameStutter, frames))
