#pragma once

#include <string>

#include "engine/core/Component.h"

/// Writes a text of the player's language into the label beside it.
class SetTextToKey : public Component {
    COMPONENT(SetTextToKey, Component)
public:
    std::string dialogKey;
    /// Otherwise a key without a text shows itself.
    bool blankIfNoKey = false;

    void FirstFrame() override;
};
