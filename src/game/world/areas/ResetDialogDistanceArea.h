#pragma once

#include "engine/core/Component.h"

/// From here on, bubbles leave the screen with their speakers as usual.
class ResetDialogDistanceArea : public Component {
    COMPONENT(ResetDialogDistanceArea, Component)
public:
    void TriggerEnter(Ref<Collider> other) override;
};
