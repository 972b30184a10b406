#pragma once

#include "engine/core/Component.h"

/// A thing of the world that is drawn among the others.
class Entity : public Component {
    COMPONENT(Entity, Component)
public:
    /// Its name and those of its ancestors: the base of keys for what the save knows about this one object.
    std::string GetAbsoluteName() const;
};
