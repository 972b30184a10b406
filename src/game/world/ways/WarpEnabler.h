#pragma once

#include "engine/core/Component.h"
#include "game/save/PersistentValue.h"

/// Opens all warps on its object and below once the story has saved a value.
class WarpEnabler : public Component {
    COMPONENT(WarpEnabler, Component)
public:
    using Operator = PersistentValue::Operator;

    /// Until then.
    bool startEnabled = true;
    std::string enableIfKey;
    int enableIfValue = 0;
    Operator useOperator = Operator::Equals;

    void EnableWarps(bool enable);

    void FirstFrame() override;
};
