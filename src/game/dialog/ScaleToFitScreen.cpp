/*
 * Enlarges the object once, on its first frame, by a whole factor that is worked out at the first
 * request and kept from then on.
 */
#include "game/dialog/ScaleToFitScreen.h"

#include <cmath>

#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/core/scene/SceneCamera.h"

void ScaleToFitScreen::FirstFrame() { object->SetScale(object->Scale() * GetScaleFactor()); }

float ScaleToFitScreen::GetScaleFactor() {
    if (scaleFactor < 0) {
        // What has no picture, or a larger one than the screen, stays as it is.
        scaleFactor = 1;
        const Ref<SpriteRenderer> picture = Get<SpriteRenderer>();
        if (picture && picture->sprite) {
            const Vector2 size = picture->sprite->Size();
            // The fudge is added before rounding down: 3.6 times the width plus 0.5 gives 4, so
            // the picture may reach a little over the edge.
            const float wide = std::floor(SceneCamera::GetRealWorldScreenWidth() / size.x + widthFudge);
            const float high = std::floor(SceneCamera::GetRealWorldScreenHeight() / size.y + heightFudge);
            scaleFactor = std::max(1, static_cast<int>(std::min(wide, high)));
        }
    }
    return static_cast<float>(scaleFactor);
}

REGISTER_COMPONENT(ScaleToFitScreen, FIELDS(widthFudge, heightFudge))
