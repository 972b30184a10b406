#pragma once

#include "game/save/PersistentValue.h"
#include "game/world/conditions/DespawnIf.h"

/// The condition is a whole number in the save; a missing one counts as -1.
class DespawnIfPersistentValue : public DespawnIf {
    COMPONENT(DespawnIfPersistentValue, DespawnIf)
public:
    using Operator = PersistentValue::Operator;

    std::string key;
    int value = 0;
    Operator useOperator = Operator::Equals;

    bool IsTrue() override;
};
