#pragma once

#include "engine/core/Component.h"

/// A place where the player can enter the scene. Saves know it by the name of its object.
class SpawnPoint : public Component {
    COMPONENT(SpawnPoint, Component)
};
