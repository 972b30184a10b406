#pragma once

#include <memory>

#include "Game.h"
#include "engine/maths/Vector2.h"

/// The player's, on one kind of device. What they do takes as many frames as it would take him.
class Hands {
public:
    static std::unique_ptr<Hands> OnKeyboard(Game& game);
    static std::unique_ptr<Hands> OnGamepad(Game& game);
    static std::unique_ptr<Hands> OnScreen(Game& game);
    virtual ~Hands() = default;

    /// In one of eight directions, -1 to 1 on each axis, until told otherwise; 0, 0 lets go.
    virtual void Steer(Vector2 way) = 0;
    /// Uses, talks, strikes, confirms. Fingers do so at that place of the screen.
    virtual void Act(Vector2 place) = 0;
    virtual void Roll(Vector2 way) = 0;
    /// One of the answers that are to be seen, counted from 0 at the top.
    virtual void Choose(int answer) = 0;

protected:
    explicit Hands(Game& game) : game(game) {}

    Game& game;
};
