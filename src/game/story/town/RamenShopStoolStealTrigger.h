#pragma once

#include <vector>

#include "engine/core/Component.h"

class RamenChef;

/// The trigger area of the ramen shop: tells the chef when one of his stools leaves it, and when it comes back.
class RamenShopStoolStealTrigger : public Component {
    COMPONENT(RamenShopStoolStealTrigger, Component)
public:
    std::vector<Ref<Object>> stools;
    Ref<RamenChef> ramenChef;
    /// The stools outside that the chef has counted as stolen.
    std::vector<Ref<Object>> stolenStools;

    void TriggerEnter(Ref<Collider> other) override;
    void TriggerLeave(Ref<Collider> other) override;
};
