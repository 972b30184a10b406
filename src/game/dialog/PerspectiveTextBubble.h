#pragma once

#include "game/dialog/TextBubble.h"

/// A bubble over a scene that is seen in perspective: a camera of its own draws it, so that letters stay as they are.
class PerspectiveTextBubble : public TextBubble {
    COMPONENT(PerspectiveTextBubble, TextBubble)
public:
    Ref<Camera> dialogCamera;

    void SetDialogCamera(Ref<Camera> aCamera) { dialogCamera = aCamera; }
    Vector3 GetTargetPosition() override { return targetPosition; }

    void Frame() override;

protected:
    void MoveBubbleToTarget(float bubbleHalfHeight, float targetAddedHeight) override;

private:
    /// Where the dialog camera has to draw something for it to lie over the speaker.
    Vector3 targetPosition;
};
