/*
 * Removes itself in the first frame unless the manager allows the glimpse. Otherwise it watches
 * the camera each frame and enables its children once, when the point is seen.
 */
#include "game/story/merchants/TravelingMerchantForestGlimpse.h"

#include "engine/data/Register.h"
#include "engine/graphics/Camera.h"
#include "game/core/scene/SceneCamera.h"
#include "game/story/merchants/TravelingMerchantGlimpseManager.h"

void TravelingMerchantForestGlimpse::FirstFrame() {
    Base::FirstFrame();
    const Ref<TravelingMerchantGlimpseManager> manager = TravelingMerchantGlimpseManager::me;
    if (!manager || !manager->ShouldShowMerchantGlimpse()) object->Destroy();
}

void TravelingMerchantForestGlimpse::Frame() {
    const Ref<Camera> viewer = camera ? camera : SceneCamera::mainCamera;
    if (!spawnOnce || !viewer) return;
    const Vector3 seen = viewer->WorldToViewport(visiblePoint->Position());
    // The view spans 0 to 1 on both axes and its edges don't count: (0.5, 0.9) shows him, (0.5, 1)
    // doesn't yet.
    if (seen.x <= 0 || seen.x >= 1 || seen.y <= 0 || seen.y >= 1) return;
    EnableChildren();
    spawnOnce = false;
}

REGISTER_COMPONENT(TravelingMerchantForestGlimpse, FIELDS(camera, visiblePoint))
