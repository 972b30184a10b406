#pragma once

#include "game/save/PersistentValue.h"
#include "game/world/conditions/DisableContainer.h"

/// Shows everything below its object while a number set by a SetSessionwideValueArea is as given. It looks only when it is
/// switched on. The number is forgotten when the game is closed.
class EnableIfSessionwideValue : public DisableContainer {
    COMPONENT(EnableIfSessionwideValue, DisableContainer)
public:
    using Operator = PersistentValue::Operator;

    std::string key;
    float value = 0;
    Operator useOperator = Operator::Equals;

    void Enabled() override;
};
