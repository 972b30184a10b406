#pragma once

#include "engine/core/Ref.h"

class Component;
class Player;
class PlayerControl;

/// The scene's player, found when it starts, and who may move him.
class ScenePlayer {
public:
    static inline Ref<Player> player;
    static inline Ref<PlayerControl> playerControl;

    /// `who` takes control, or gives it back: see Claims.
    static void EnablePlayerControl(bool enable, Component* who = nullptr);
    static bool PlayerControlEnabled();
};
