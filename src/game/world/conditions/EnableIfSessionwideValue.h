#pragma once

#include "game/save/PersistentValue.h"
#include "game/world/conditions/DisableContainer.h"

/// Its children are there while a value that lasts as long as the game runs is as wanted. It looks whenever it is switched on.
class EnableIfSessionwideValue : public DisableContainer {
    COMPONENT(EnableIfSessionwideValue, DisableContainer)
public:
    using Operator = PersistentValue::Operator;

    std::string key;
    float value = 0;
    Operator useOperator = Operator::Equals;

    void Enabled() override;
};
