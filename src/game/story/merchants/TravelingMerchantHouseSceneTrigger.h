#pragma once

#include "engine/core/Component.h"

class NpcScene;

/// The night begins when the player steps away from the door.
class TravelingMerchantHouseSceneTrigger : public Component {
    COMPONENT(TravelingMerchantHouseSceneTrigger, Component)
public:
    Ref<NpcScene> scene;

    void TriggerLeave(Ref<Collider> other) override;
};
