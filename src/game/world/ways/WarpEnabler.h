#pragma once

#include "engine/core/Component.h"
#include "game/save/PersistentValue.h"

/// When the scene starts, opens all warps on its object and below if the story has saved a certain value, and shuts them if it hasn't.
class WarpEnabler : public Component {
    COMPONENT(WarpEnabler, Component)
public:
    using Operator = PersistentValue::Operator;

    /// Opens them whatever the story has saved.
    bool startEnabled = true;
    std::string enableIfKey;
    int enableIfValue = 0;
    Operator useOperator = Operator::Equals;

    void EnableWarps(bool enable);

    void FirstFrame() override;
};
