#pragma once

#include "engine/core/Component.h"

/// In Alice's memory the player owns nothing yet.
class AliceFlashbackController : public Component {
    COMPONENT(AliceFlashbackController, Component)
public:
    void FirstFrame() override;

private:
    Routine HideGear();
};
