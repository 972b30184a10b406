#pragma once

#include "Game.h"

class AbyssalBoss;

/// The last fight in its real scene.
struct LastFight : Game {
    explicit LastFight(Engine::Options options = {});

    Ref<AbyssalBoss> Boss() const;
    /// Past the talk: the world has tipped over, and the boss comes out of the ground.
    void BeginFight();
    /// Presses on through all that is said.
    void ReadOn(float seconds);
};
