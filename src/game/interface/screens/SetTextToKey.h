#pragma once

#include <string>

#include "engine/core/Component.h"

/// Writes a text of the player's language into the label beside it when the scene starts.
class SetTextToKey : public Component {
    COMPONENT(SetTextToKey, Component)
public:
    std::string dialogKey;
    /// A key without a text leaves the label empty, instead of being shown itself.
    bool blankIfNoKey = false;

    void FirstFrame() override;
};
