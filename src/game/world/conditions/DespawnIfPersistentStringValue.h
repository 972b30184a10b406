#pragma once

#include <string>

#include "game/world/conditions/DespawnIf.h"

/// Destroys its object's children at the start if a text in the save is as given. A missing text is empty.
class DespawnIfPersistentStringValue : public DespawnIf {
    COMPONENT(DespawnIfPersistentStringValue, DespawnIf)
public:
    enum class Operator { Equals, NotEquals };

    std::string key;
    std::string value;
    Operator useOperator = Operator::Equals;

    bool ShouldDespawn() override;
};
