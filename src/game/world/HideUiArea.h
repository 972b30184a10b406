#pragma once

#include "engine/core/Component.h"

/// Hearts and money are out of sight while the player is inside.
class HideUiArea : public Component {
    COMPONENT(HideUiArea, Component)
public:
    TimedState playerInArea;

    void TriggerEnter(Ref<Collider> other) override;
    void TriggerLeave(Ref<Collider> other) override;
};
