#pragma once

#include "engine/core/Component.h"

/// Hides the player's gear when Alice's memory begins, through which he lives after the world has broken: there he owns nothing yet.
class AliceFlashbackController : public Component {
    COMPONENT(AliceFlashbackController, Component)
public:
    void FirstFrame() override;

private:
    Routine HideGear();
};
