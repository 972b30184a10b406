#pragma once

#include "engine/core/Component.h"

/// Tells TravelingMerchantForestGlimpse whether to show the merchant: only if the last path he finished is the forest's.
class TravelingMerchantGlimpseManager : public Component {
    COMPONENT(TravelingMerchantGlimpseManager, Component)
public:
    static inline Ref<TravelingMerchantGlimpseManager> me;
    bool merchantVisible = false;

    bool ShouldShowMerchantGlimpse() const { return merchantVisible; }

    void Created() override;
};
