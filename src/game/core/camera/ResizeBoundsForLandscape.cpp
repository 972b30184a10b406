/*
 * Keeps the collider's size from creation and works out the enlarged one from it, in the first
 * frame and again at each change of the screen.
 */
#include "game/core/camera/ResizeBoundsForLandscape.h"

#include "engine/data/Register.h"
#include "engine/physics/BoxCollider.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/SceneEvents.h"
#include "game/core/tools/GameTools.h"

void ResizeBoundsForLandscape::Created() {
    boxCollider = Get<BoxCollider>();
    if (boxCollider) originalSize = boxCollider->size;
}

void ResizeBoundsForLandscape::FirstFrame() {
    Resize();
    SceneEvents::AddScreenReorientListener({this, &ResizeBoundsForLandscape::Resize});
}

void ResizeBoundsForLandscape::Resize() {
    if (!boxCollider) return;
    // Going back first gives an upright screen its old size again, and keeps repeated calls from
    // growing the box further and further.
    boxCollider->size = originalSize;
    if (!scaleIfPortrait && !GameTools::IsLandscape()) return;
    // A view of 20, an original size of 5 and the default factors give 20 + 1 + 5 = 26, unless
    // `maxSize` is less.
    const auto grown = [this](float screen, float original, float most) { return std::min(screen * scaleFactor + addToScale + original, most); };
    if (scaleX) boxCollider->size.x = grown(SceneCamera::GetRealWorldScreenWidth(), originalSize.x, maxSize.x);
    if (scaleY) boxCollider->size.y = grown(SceneCamera::GetRealWorldScreenHeight(), originalSize.y, maxSize.y);
}

REGISTER_COMPONENT(ResizeBoundsForLandscape, FIELDS(scaleFactor, addToScale, scaleX, scaleY, scaleIfPortrait, maxSize))
