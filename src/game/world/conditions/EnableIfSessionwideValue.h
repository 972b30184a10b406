#pragma once

#include "game/save/PersistentValue.h"
#include "game/world/conditions/DisableContainer.h"

/// Shows everything below its object while a number that a SetSessionwideValueArea has set is as given. The game forgets such numbers when it is closed. It
/// looks only when it is switched on.
class EnableIfSessionwideValue : public DisableContainer {
    COMPONENT(EnableIfSessionwideValue, DisableContainer)
public:
    using Operator = PersistentValue::Operator;

    std::string key;
    float value = 0;
    Operator useOperator = Operator::Equals;

    void Enabled() override;
};
