#pragma once

#include "game/interface/screens/CreditsObject.h"

/// What follows stands alone on the screen.
class CreditsFinalSpacer : public CreditsObject {
    COMPONENT(CreditsFinalSpacer, CreditsObject)
public:
    /// And a little more. Below 0 until it is known.
    float halfScreenHeight = -1;

    float GetHeight() override;
};
