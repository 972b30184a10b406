#pragma once

#include "engine/core/Component.h"

class CreditsController;

/// A block of the credits with a height of its own, which may be left out in some endings.
class CreditsObject : public Component {
    COMPONENT(CreditsObject, Component)
public:
    Ref<CreditsController> creditsController;
    // In world units.
    float height = 0;
    /// The height of the gap in an ending without this block.
    float heightIfRemoved = 6;
    /// The endings that show this block: with all three friends, with one or two, with none.
    bool showInTrueEnd = true;
    bool showInNormalEnd = false;
    bool showInBadEnd = false;

    virtual float GetHeight() { return height; }
    virtual float GetHeightIfRemoved() { return heightIfRemoved; }
    void SetCreditsController(Ref<CreditsController> aController) { creditsController = aController; }
};
