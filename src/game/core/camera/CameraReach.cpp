/*
 * Sets the camera's size from its original size, the least width and the distance, again whenever
 * the window or the distance changes.
 */
#include "game/core/camera/CameraReach.h"

#include <utility>

#include "engine/data/Register.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Screen.h"

void CameraReach::Created() {
    view = Get<Camera>();
    // Kept because Fit overwrites the size; working from the current one would let changes pile
    // up.
    originalSize = view->size;
    Screen::Changed().Add(this, &CameraReach::Fit);
    Fit();
}

void CameraReach::Frame() {
    if (std::exchange(shownDistance, distance) != distance) Fit();
}

// Size is half the height seen. With a leastWidth of 11.25 and an aspect of 0.5, it must be at
// least 5.625 / 0.5 = 11.25.
void CameraReach::Fit() { view->size = std::max(originalSize, leastWidth / 2 / view->Aspect()) * distance; }

REGISTER_COMPONENT(CameraReach, FIELDS(leastWidth, distance))
