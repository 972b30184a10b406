#pragma once

#include "game/interface/screens/CreditsObject.h"

/// A gap in the credits, half a screen high, so that what follows stands alone on the screen.
class CreditsFinalSpacer : public CreditsObject {
    COMPONENT(CreditsFinalSpacer, CreditsObject)
public:
    /// With a little added; below 0 until it is known.
    float halfScreenHeight = -1;

    float GetHeight() override;
};
