#pragma once

#include "engine/core/Component.h"

class CreditsController;

/// A block of the credits that takes up a height of its own, and that not every ending shows.
class CreditsObject : public Component {
    COMPONENT(CreditsObject, Component)
public:
    Ref<CreditsController> creditsController;
    // In world units.
    float height = 0;
    /// The gap it leaves in an ending without it.
    float heightIfRemoved = 6;
    bool showInTrueEnd = true;
    bool showInNormalEnd = false;
    bool showInBadEnd = false;

    virtual float GetHeight() { return height; }
    virtual float GetHeightIfRemoved() { return heightIfRemoved; }
    void SetCreditsController(Ref<CreditsController> aController) { creditsController = aController; }
};
