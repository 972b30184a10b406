#pragma once

#include "engine/core/Component.h"

/// Knows whether the merchant has last been on his way through this wood.
class TravelingMerchantGlimpseManager : public Component {
    COMPONENT(TravelingMerchantGlimpseManager, Component)
public:
    static inline Ref<TravelingMerchantGlimpseManager> me;
    bool merchantVisible = false;

    bool ShouldShowMerchantGlimpse() const { return merchantVisible; }

    void Created() override;
};
