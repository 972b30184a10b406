#pragma once

#include "game/save/PersistentValue.h"
#include "game/world/conditions/DisableContainer.h"

/// Shows everything below its object while a number in the save is as given. It looks only when it is switched on: at the start
/// of the scene, and when the room that it lies in comes back.
class EnableIfPersistentValue : public DisableContainer {
    COMPONENT(EnableIfPersistentValue, DisableContainer)
public:
    using Operator = PersistentValue::Operator;

    std::string key;
    int value = 0;
    Operator useOperator = Operator::Equals;

    void Enabled() override { SetChildrenEnabled(PersistentValue{key, value, useOperator}.IsTrue()); }
};
