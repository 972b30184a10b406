#pragma once

#include "engine/core/Component.h"

/// Leaves the armour to the player only while Riviz can't come for it.
class TravelingMerchantNoRivizArmorSceneDiabler : public Component {
    COMPONENT(TravelingMerchantNoRivizArmorSceneDiabler, Component)
public:
    void Created() override;
};
