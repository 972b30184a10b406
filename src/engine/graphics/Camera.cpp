/*
 * Turns a camera's settings into the pixels it covers and into a View, and converts points between
 * world, viewport and screen. The conversions build on Pixels() and GetView(), which are worked
 * out anew at each call, so a moved object or a resized screen counts at once. DrawSky hands a
 * Painter the panorama as a shell of quads around the camera.
 */
#include "engine/graphics/Camera.h"

#include <array>
#include <cmath>
#include <numbers>

#include "engine/data/Register.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Painter.h"
#include "engine/graphics/PixelPerfect.h"
#include "engine/graphics/Screen.h"
#include "engine/graphics/Texture.h"
#include "engine/graphics/View.h"

// Rounds both edges rather than the width, so that neighbouring viewports meet without gap or
// overlap: on 101 pixels, two halves become 0 to 51 and 51 to 101. At least 1 pixel remains, which
// keeps Aspect() from dividing by 0.
Rect Camera::Pixels() const {
    const auto width = static_cast<float>(Screen::Width()), height = static_cast<float>(Screen::Height());
    const float left = std::round(viewport.x * width), bottom = std::round(viewport.y * height);
    return {left, bottom, std::max(std::round((viewport.x + viewport.width) * width) - left, 1.0f),
            std::max(std::round((viewport.y + viewport.height) * height) - bottom, 1.0f)};
}

float Camera::Aspect() const { return Pixels().width / Pixels().height; }

View Camera::GetView() const {
    View view;
    view.isOrthographic = isOrthographic;
    // Half the angle, in radians: 60 degrees give tan(30 degrees), about 0.577, half the height
    // seen at distance 1.
    const float up = isOrthographic ? size : std::tan(fieldOfView / 360 * std::numbers::pi_v<float>);
    view.reach = {up * Aspect(), up};
    view.nearPlane = nearPlane;
    view.farPlane = farPlane;
    view.pose = Matrix::FromPose(Position(), object->Rotation(), {1, 1, 1});
    if (const Ref<PixelPerfect> pixels = Get<PixelPerfect>(); pixels && pixels->IsRunning()) pixels->Fit(view, Pixels());
    return view;
}

Vector3 Camera::WorldToViewport(const Vector3& point) const {
    const Vector3 inPicture = GetView().ToPicture(point);
    return {(inPicture.x + 1) / 2, (inPicture.y + 1) / 2, inPicture.z};
}

Vector3 Camera::WorldToScreen(const Vector3& point) const {
    const Vector3 inViewport = WorldToViewport(point);
    const Rect pixels = Pixels();
    return {pixels.x + inViewport.x * pixels.width, pixels.y + inViewport.y * pixels.height, inViewport.z};
}

Vector3 Camera::ScreenToWorld(const Vector3& point) const {
    const Rect pixels = Pixels();
    // Undoes WorldToScreen: pixels become -1 to 1 across the viewport.
    return GetView().FromPicture(
        {(point.x - pixels.x) / pixels.width * 2 - 1, (point.y - pixels.y) / pixels.height * 2 - 1, point.z == 0 ? nearPlane : point.z});
}

void Camera::ScreenToRay(Vector2 point, Vector3& origin, Vector3& direction) const {
    origin = ScreenToWorld({point.x, point.y, nearPlane});
    // The way from the near to the far plane is right for both kinds of camera, as orthographic
    // rays don't meet in one point.
    direction = (ScreenToWorld({point.x, point.y, farPlane}) - origin).Normalized();
}

// `sky` must be set.
void Camera::DrawSky(Painter& painter) const {
    const auto exposure = sky->numbers.find("_Exposure");
    const float brightness = exposure == sky->numbers.end() ? 1 : exposure->second;
    const Color light(brightness, brightness, brightness);
    const float distance = (nearPlane + farPlane) / 2;
    constexpr int Columns = 36, Rows = 10;
    const auto corner = [&](int column, int row) {
        const float heading = (static_cast<float>(column) / Columns - 0.5f) * 2 * std::numbers::pi_v<float>;
        // Row 0 lies 10 degrees below the horizon, row 10 at 90 degrees. Column 18 of 36 has
        // heading 0, the direction of y.
        const float height = (static_cast<float>(row) * 10 - 10) / 180 * std::numbers::pi_v<float>;
        const Vector3 way(std::sin(heading) * std::cos(height), std::cos(heading) * std::cos(height), -std::sin(height));
        return Painter::Corner{Position() + way * distance, {static_cast<float>(column) / Columns, 1 - static_cast<float>(row) / Rows}, light};
    };
    for (int row = 0; row < Rows; ++row) {
        for (int column = 0; column < Columns; ++column) {
            painter.Quad(sky->texture, sky, std::array{corner(column, row), corner(column + 1, row), corner(column + 1, row + 1), corner(column, row + 1)});
        }
    }
}

REGISTER_COMPONENT(Camera, FIELDS(isOrthographic, size, fieldOfView, nearPlane, farPlane, viewport, clearing, background, sky, fogStart, fogEnd, order, layers,
                                  lastWithEffects))
