#pragma once

#include "engine/core/Component.h"

/// The area inside the wheat field's fence, where nobody is supposed to be any more. A player who gets there gets an achievement.
class WheatFieldAchievementArea : public Component {
    COMPONENT(WheatFieldAchievementArea, Component)
public:
    void TriggerEnter(Ref<Collider> other) override;
};
