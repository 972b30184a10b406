#pragma once

#include "engine/core/Component.h"

/// A hole in the hedge: animals that run away are gone when they reach it.
class Despawner : public Component {
    COMPONENT(Despawner, Component)
};
