#pragma once

#include "engine/core/Component.h"

/// Base of the scenes that companions play for the player.
class PartnerScene : public Component {
    COMPONENT(PartnerScene, Component)
public:
    virtual void PlaySceneIfAble() {}
};
