#include "game/world/conditions/EnableWhenOffCamera.h"

#include "engine/data/Register.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Renderer.h"
#include "engine/physics/BoxCollider.h"
#include "game/core/scene/SceneCamera.h"

void OffCameraArea::Init(const Object& object) {
    Box area{object.Position(), {}};
    if (const Ref<BoxCollider> collider = object.Get<BoxCollider>()) {
        area = collider->Bounds();
    } else if (const Ref<Renderer> picture = object.GetBelow<Renderer>()) {
        area = picture->Bounds();
    }
    const Vector2 lowest = area.Lowest(), highest = area.Highest();
    corners = {Vector3(lowest), Vector3(highest), Vector3(lowest.x, highest.y), Vector3(highest.x, lowest.y)};
    // Things of a scene with depth are seen where they are.
    for (Vector3& each : corners) each.z = object.Position().z;
}

// An area larger than the view can fill it with all corners outside, so all have to lie beyond the same edge.
bool OffCameraArea::IsOutOfView() const {
    const auto areAll = [this](auto isBeyond) {
        return std::all_of(corners.begin(), corners.end(), [&](const Vector3& each) { return isBeyond(SceneCamera::mainCamera->WorldToViewport(each)); });
    };
    // A camera with depth gives places behind it upside down and left for right.
    return areAll([](const Vector3& place) { return place.z <= 0; }) || areAll([](const Vector3& place) { return place.x <= 0; }) ||
           areAll([](const Vector3& place) { return place.x >= 1; }) || areAll([](const Vector3& place) { return place.y <= 0; }) ||
           areAll([](const Vector3& place) { return place.y >= 1; });
}

bool OffCameraArea::IsOutOfView(const Object& object) {
    OffCameraArea area;
    area.Init(object);
    return area.IsOutOfView();
}

bool OffCameraArea::CanMoveUnseen(const Object& object, const Vector3& place) {
    OffCameraArea area;
    area.Init(object);
    if (!area.IsOutOfView()) return false;
    for (Vector3& corner : area.corners) corner += place - object.Position();
    return area.IsOutOfView();
}

/// Here the collider only tells how large the area is, and mustn't bar anybody's way.
static void LetThrough(const Object& object) {
    if (const Ref<BoxCollider> collider = object.Get<BoxCollider>()) collider->isTrigger = true;
}

void EnableWhenOffCamera::FirstFrame() {
    disableAtStart = true;
    Base::FirstFrame();
    LetThrough(*object);
    area.Init(*object);
}

void EnableWhenOffCamera::Frame() {
    if (!waitForOffscreen || !area.IsOutOfView()) return;
    waitForOffscreen = false;
    EnableChildren();
}

void DeleteWhenOffCamera::FirstFrame() {
    LetThrough(*object);
    area.Init(*object);
}

void DeleteWhenOffCamera::Frame() {
    if (waitForOffscreen && area.IsOutOfView()) object->Destroy();
}

REGISTER_COMPONENT(EnableWhenOffCamera, FIELDS(waitForOffscreen))
REGISTER_COMPONENT(DeleteWhenOffCamera, FIELDS(waitForOffscreen))
