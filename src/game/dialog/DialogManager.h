#pragma once

#include <string>

#include "engine/core/Component.h"

/// What is being said, and all texts there are.
class DialogManager {
public:
    static bool IsDialogRunning() { return static_cast<bool>(currentBubble); }
    /// As the characters say it.
    static std::string GetPlayerName();

    /// The bubble that is open now.
    static Ref<Component> currentBubble;
};
