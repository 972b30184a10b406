#pragma once

#include <string>

#include "game/world/conditions/DespawnIf.h"

/// The condition is a text in the save; a missing one is empty.
class DespawnIfPersistentStringValue : public DespawnIf {
    COMPONENT(DespawnIfPersistentStringValue, DespawnIf)
public:
    enum class Operator { Equals, NotEquals };

    std::string key;
    std::string value;
    Operator useOperator = Operator::Equals;

    bool IsTrue() override;
};
