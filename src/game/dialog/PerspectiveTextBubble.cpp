#include "game/dialog/PerspectiveTextBubble.h"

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
        targetPosition = Vector3(center.x + width * (onScreen.x / static_cast<float>(Screen::Width()) - 0.5f),
                                 center.y + height * (onScreen.y / static_cast<float>(Screen::Height()) - 0.5f));
    }
    Base::Frame();
}

void PerspectiveTextBubble::MoveBubbleToTarget(float bubbleHalfHeight, float targetAddedHeight) {
    object->SetPosition(targetPosition + Vector3(0, bubbleHalfHeight + targetAddedHeight, 0));
}

REGISTER_COMPONENT(PerspectiveTextBubble, FIELDS(dialogCamera))
