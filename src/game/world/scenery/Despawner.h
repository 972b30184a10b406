#pragma once

#include "engine/core/Component.h"

/// Marks a hole in the hedge: a RunSquirrel that reaches it is gone.
class Despawner : public Component {
    COMPONENT(Despawner, Component)
};
