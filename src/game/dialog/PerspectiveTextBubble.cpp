#include "game/dialog/PerspectiveTextBubble.h"

#include <algorithm>

#include "engine/data/Register.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Screen.h"
#include "game/core/scene/SceneCamera.h"

void PerspectiveTextBubble::Frame() {
    if (target && dialogCamera && SceneCamera::mainCamera) {
        const Vector3 onScreen = SceneCamera::mainCamera->WorldToScreen(target->Position());
        const Vector2 center = dialogCamera->Position();
        const float height = 2 * dialogCamera->size;
        const float width = height * dialogCamera->Aspect();
        // Who is left behind the camera has no place in the picture any more, and the words stay where they left it.
        if (onScreen.z > 0) {
            targetPosition = Vector3(center.x + width * (onScreen.x / static_cast<float>(Screen::Width()) - 0.5f),
                                     center.y + height * (onScreen.y / static_cast<float>(Screen::Height()) - 0.5f));
        }
    }
    Base::Frame();
}

void PerspectiveTextBubble::MoveBubbleToTarget(float bubbleHalfHeight, float targetAddedHeight) {
    Vector3 place = targetPosition + Vector3(0, bubbleHalfHeight + targetAddedHeight, 0);
    if (dialogCamera) {
        // As far aside and down as the whole line can be read. The arrow stays with the speaker.
        const float margin = SCREEN_MARGIN * 2 * dialogCamera->size / static_cast<float>(Screen::Height());
        const Vector2 middle = dialogCamera->Position();
        const float reach = std::max(0.0f, dialogCamera->size * dialogCamera->Aspect() - SizeFor(RoomTaken()).x / 2 - margin);
        place.x = std::clamp(place.x, middle.x - reach, middle.x + reach);
        place.y = std::min(place.y, middle.y + dialogCamera->size - bubbleHalfHeight - margin);
    }
    object->SetPosition(place);
}

REGISTER_COMPONENT(PerspectiveTextBubble, FIELDS(dialogCamera))
