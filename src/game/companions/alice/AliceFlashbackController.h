#pragma once

#include "engine/core/Component.h"

/// Hides the player's gear when Alice's memory begins: there he owns nothing yet.
class AliceFlashbackController : public Component {
    COMPONENT(AliceFlashbackController, Component)
public:
    void FirstFrame() override;

private:
    Routine HideGear();
};
