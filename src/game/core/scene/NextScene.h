#pragma once

#include <string>

#include "engine/core/Ref.h"
#include "engine/core/StartValues.h"

class SceneLoad;

/// The way on from where the player can't stay, such as the end of a cutscene.
class NextScene {
public:
    /// If this scene can't be read the title comes instead, and without a title the game ends with a message. With `hold`, the
    /// running scene stays until Allow.
    static Ref<SceneLoad> Load(const std::string& scene, bool hold = false);
    /// The game has ended because there was nothing left to show.
    static inline RunValue<bool> isMissing{false};
};
