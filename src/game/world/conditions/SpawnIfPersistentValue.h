#pragma once

#include "engine/core/Component.h"
#include "game/save/PersistentValue.h"

/// Makes a copy of `spawn` below its object if a whole number in the save is as given when its object starts.
class SpawnIfPersistentValue : public Component {
    COMPONENT(SpawnIfPersistentValue, Component)
public:
    using Operator = PersistentValue::Operator;

    Ref<Object> spawn;
    std::string key;
    int value = 0;
    Operator useOperator = Operator::Equals;

    void SpawnObject();

    void FirstFrame() override;
};
