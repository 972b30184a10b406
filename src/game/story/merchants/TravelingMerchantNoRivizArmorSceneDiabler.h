#pragma once

#include "engine/core/Component.h"

/// Removes TravelingMerchantNoRivizArmorScene, which lies below it, unless Riviz is lost and can't come for the armour herself.
class TravelingMerchantNoRivizArmorSceneDiabler : public Component {
    COMPONENT(TravelingMerchantNoRivizArmorSceneDiabler, Component)
public:
    void Created() override;
};
