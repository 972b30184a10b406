#pragma once

#include "engine/core/Component.h"
#include "game/save/PersistentValue.h"

/// Makes an object below its own if a value of the save is as wanted when that starts.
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
