#pragma once

#include <vector>

#include "engine/core/Component.h"

class RamenChef;

/// The trigger area of the ramen shop. Stools that leave it haven't been paid for.
class RamenShopStoolStealTrigger : public Component {
    COMPONENT(RamenShopStoolStealTrigger, Component)
public:
    std::vector<Ref<Object>> stools;
    Ref<RamenChef> ramenChef;
    /// Those the chef has counted.
    std::vector<Ref<Object>> stolenStools;

    void TriggerEnter(Ref<Collider> other) override;
    void TriggerLeave(Ref<Collider> other) override;
};
