/*
 * Sets the x scale once from the view's width, replacing the one it was placed with.
 */
#include "game/core/camera/ScaleWithScreenWidth.h"

#include "engine/data/Register.h"
#include "game/core/scene/SceneCamera.h"

void ScaleWithScreenWidth::FirstFrame() {
    const Vector3 scale = object->Scale();
    // By default a width of 40 gives 1.75, while 100 would give 4.375 and is held at 3.
    object->SetScale({std::clamp(SceneCamera::GetRealWorldScreenWidth() * factor, min, max), scale.y, scale.z});
}

REGISTER_COMPONENT(ScaleWithScreenWidth, FIELDS(factor, max, min))
