#pragma once

#include "engine/core/Component.h"

/// Base of what may change where the player wakes or arrives: the GameController calls it before it places him in the scene.
class ISpawnController : public Component {
    COMPONENT(ISpawnController, Component)
public:
    virtual void BeforeSpawning() = 0;
};
