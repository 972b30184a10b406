#pragma once

#include "engine/core/Component.h"

/// Somebody looks behind the tree.
class LighthouseKeeperHideAchievementArea : public Component {
    COMPONENT(LighthouseKeeperHideAchievementArea, Component)
public:
    void TriggerEnter(Ref<Collider> other) override;
};
