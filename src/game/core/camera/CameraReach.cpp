#include "game/core/camera/CameraReach.h"

#include "engine/data/Register.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Screen.h"

void CameraReach::Created() {
    view = Get<Camera>();
    originalSize = view->size;
    Screen::Changed().Add(this, &CameraReach::Fit);
    Fit();
}

void CameraReach::Fit() { view->size = std::max(originalSize, leastWidth / 2 / view->Aspect()); }

REGISTER_COMPONENT(CameraReach, FIELDS(leastWidth))
