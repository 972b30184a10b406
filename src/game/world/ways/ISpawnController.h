#pragma once

#include "engine/core/Component.h"

/// May change where the player wakes, before he is placed in the scene.
class ISpawnController : public Component {
    COMPONENT(ISpawnController, Component)
public:
    virtual void BeforeSpawning() = 0;
};
