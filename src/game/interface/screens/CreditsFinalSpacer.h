#pragma once

#include "game/interface/screens/CreditsObject.h"

/// A gap in the credits, half a screen high, so that what follows stands alone on the screen.
class CreditsFinalSpacer : public CreditsObject {
    COMPONENT(CreditsFinalSpacer, CreditsObject)
public:
    /// Half of the view's height and a little more; below 0 until it is known.
    float halfScreenHeight = -1;

    float GetHeight() override;
};
