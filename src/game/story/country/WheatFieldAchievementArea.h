#pragma once

#include "engine/core/Component.h"

/// Inside the fence, where nobody is supposed to be any more.
class WheatFieldAchievementArea : public Component {
    COMPONENT(WheatFieldAchievementArea, Component)
public:
    void TriggerEnter(Ref<Collider> other) override;
};
