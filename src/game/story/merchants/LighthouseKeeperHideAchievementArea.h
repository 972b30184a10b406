#pragma once

#include "engine/core/Component.h"

/// The area behind the tree on the beach where Gramps hides. A player who looks there gets an achievement.
class LighthouseKeeperHideAchievementArea : public Component {
    COMPONENT(LighthouseKeeperHideAchievementArea, Component)
public:
    void TriggerEnter(Ref<Collider> other) override;
};
