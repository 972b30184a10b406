#pragma once

#include "engine/core/Component.h"

/// When the player enters this trigger area, speech bubbles leave the screen with their speakers again: it ends DialogManager::OverrideBubbleOffscreenDistance.
class ResetDialogDistanceArea : public Component {
    COMPONENT(ResetDialogDistanceArea, Component)
public:
    void TriggerEnter(Ref<Collider> other) override;
};
