#include "engine/graphics/PixelPerfect.h"

#include <cmath>

#include "engine/data/Register.h"
#include "engine/graphics/View.h"

int PixelPerfect::Multiple(float screenHeight, float unitsHigh) const {
    return std::max(1, static_cast<int>(std::lround(screenHeight / (unitsHigh * pixelsPerUnit))));
}

void PixelPerfect::Fit(View& view, Rect pixels) const {
    if (!view.isOrthographic) return;
    const float pixel = 1 / (static_cast<float>(Multiple(pixels.height, view.reach.y * 2)) * pixelsPerUnit);
    view.reach = pixels.Size() * (pixel / 2);
    // The picture's lower left corner falls on a whole pixel, so all that stands still keeps its shape while the camera moves.
    const Vector2 place = followed ? followed->Position() : Vector3();
    const auto snapped = [pixel](float center, float half, float fixed) {
        return (std::round(fixed / pixel) - std::round((fixed - center + half) / pixel)) * pixel + half;
    };
    view.pose.origin.x = snapped(view.pose.origin.x, view.reach.x, place.x);
    view.pose.origin.y = snapped(view.pose.origin.y, view.reach.y, place.y);
    view.snapsToPixels = true;
}

REGISTER_COMPONENT(PixelPerfect, FIELDS(pixelsPerUnit))
