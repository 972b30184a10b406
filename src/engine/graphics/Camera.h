#pragma once

#include "engine/core/Component.h"
#include "engine/core/Layers.h"
#include "engine/graphics/SortingLayer.h"
#include "engine/maths/Color.h"
#include "engine/maths/Rect.h"

class Painter;
class View;

/// Looks at the scene from its object's place, along z, so it stands at a z below that of what it shows. Cameras with a
/// higher `order` draw over the others.
class Camera : public Component {
    COMPONENT(Camera, Component)
public:
    /// Sky: the background's colour, and `sky` over it.
    enum class Clearing { Color, Sky, Nothing };

    bool isOrthographic = true;
    /// Half the height that an orthographic camera shows, in world units.
    float size = 5;
    /// Degrees from bottom to top, for a perspective one.
    float fieldOfView = 60;
    float nearPlane = 0.3f;
    float farPlane = 1000;
    /// Its part of the screen.
    Rect viewport{0, 0, 1, 1};
    Clearing clearing = Clearing::Color;
    Color background{0, 0, 0};
    /// Its texture stands round a perspective camera like a panorama, up being -z: the middle shows what lies in the
    /// direction of y, the lower edge 10 degrees below the horizon, the upper one the zenith. "_Exposure" brightens it.
    Ref<class Material> sky;
    /// Between these distances things vanish in the background's colour. The same for both: there is no fog.
    float fogStart = 0;
    float fogEnd = 0;
    int order = 0;
    /// Objects on other physics layers aren't drawn.
    LayerMask layers = LayerMask::All();
    /// The last sorting layer that fog, and ColorCurves and Bloom on the same object, change. What lies over it stays as it
    /// is, and nothing solid hides it.
    SortingLayer lastWithEffects = SortingLayer::Last();

    float Aspect() const;
    /// Screen points are pixels from the bottom left with the distance from the camera as depth; viewport points go from
    /// 0 to 1.
    Vector3 WorldToScreen(const Vector3& point) const;
    Vector3 WorldToViewport(const Vector3& point) const;
    /// The point at that distance (z) from the camera; at the near plane for 0.
    Vector3 ScreenToWorld(const Vector3& point) const;
    /// A ray from the camera through a screen point.
    void ScreenToRay(Vector2 point, Vector3& origin, Vector3& direction) const;

    /// Its viewport in pixels of the screen.
    Rect Pixels() const;
    /// What it sees now, with a PixelPerfect on the same object taken into account.
    View GetView() const;

private:
    friend class Graphics;
    void DrawSky(Painter& painter) const;
};
