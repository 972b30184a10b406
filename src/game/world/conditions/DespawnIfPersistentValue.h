#pragma once

#include "game/save/PersistentValue.h"
#include "game/world/conditions/DespawnIf.h"

/// Destroys its object's children at the start if a whole number in the save is as given. A missing number counts as -1.
class DespawnIfPersistentValue : public DespawnIf {
    COMPONENT(DespawnIfPersistentValue, DespawnIf)
public:
    using Operator = PersistentValue::Operator;

    std::string key;
    int value = 0;
    Operator useOperator = Operator::Equals;

    bool ShouldDespawn() override;
};
