#pragma once

#include "game/save/PersistentValue.h"
#include "game/world/conditions/DisableContainer.h"

/// Its children are there while a value of the save is as wanted. It looks whenever it is switched on.
class EnableIfPersistentValue : public DisableContainer {
    COMPONENT(EnableIfPersistentValue, DisableContainer)
public:
    using Operator = PersistentValue::Operator;

    std::string key;
    int value = 0;
    Operator useOperator = Operator::Equals;

    void Enabled() override { SetChildrenEnabled(PersistentValue{key, value, useOperator}.IsTrue()); }
};
