#pragma once

#include <string>

#include "engine/core/Component.h"

/// What is being said, and all texts there are.
class DialogManager {
public:
    static bool IsDialogRunning() { return static_cast<bool>(currentBubble); }
    /// As the characters say it.
    static std::string GetPlayerName();

    /// Without what follows "//"; the key itself when there is no such text.
    static std::string GetDialogFromKey(const std::string& aKey);
    static bool DialogKeyExists(const std::string& aKey) { return GetDialogFromKey(aKey) != aKey; }
    /// Says a text that nobody speaks.
    static void AddTextDescription(const std::string& aText);
    /// Called once, when all has been said.
    static void AddDialogOverListener(const Listener<>& aListener);

    /// Whether the action button may complete a line that is being typed.
    static inline bool allowTextSkip = true;
    /// The bubble that is open now.
    static Ref<Component> currentBubble;
};
