#pragma once

#include "engine/core/Component.h"

/// Hides the player's gear when Alice's memory begins, because he owns nothing yet in it.
class AliceFlashbackController : public Component {
    COMPONENT(AliceFlashbackController, Component)
public:
    void FirstFrame() override;

private:
    Routine HideGear();
};
