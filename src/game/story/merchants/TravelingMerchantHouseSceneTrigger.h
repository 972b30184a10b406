#pragma once

#include "engine/core/Component.h"

class NpcScene;

/// The area at the door of the travelling merchant's house. The night's scene begins when the player steps out of it.
class TravelingMerchantHouseSceneTrigger : public Component {
    COMPONENT(TravelingMerchantHouseSceneTrigger, Component)
public:
    Ref<NpcScene> scene;

    void TriggerLeave(Ref<Collider> other) override;
};
