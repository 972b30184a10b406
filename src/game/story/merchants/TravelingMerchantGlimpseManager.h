#pragma once

#include "engine/core/Component.h"

/// Knows whether the forest's path was the last that the travelling merchant has walked to its end. Only then TravelingMerchantForestGlimpse shows him.
class TravelingMerchantGlimpseManager : public Component {
    COMPONENT(TravelingMerchantGlimpseManager, Component)
public:
    static inline Ref<TravelingMerchantGlimpseManager> me;
    bool merchantVisible = false;

    bool ShouldShowMerchantGlimpse() const { return merchantVisible; }

    void Created() override;
};
