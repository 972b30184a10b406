#pragma once

#include <map>

#include "Game.h"

class Enemy;

/// A plain player of any fight: he leaves marks on the floor, steps out of the way of shots, and strikes whoever is nearest when
/// nothing threatens him. He sees as late as people do.
class Fencer {
public:
    /// He fights on a ground round this place and doesn't let himself be driven out of it.
    Fencer(Game& game, Vector2 middle, Vector2 halfSize) : game(game), middle(middle), halfSize(halfSize) {}

    /// One frame of his.
    void Play();
    /// Until one side has lost, or for so many seconds. Tells whether he has won: `boss` is gone, or can't be hit for good.
    bool Fight(Ref<Enemy> boss, float seconds);

    int hitsTaken = 0;
    int slashes = 0;
    float fightSeconds = 0;

private:
    /// Which way out of all that threatens him; zero when nothing does.
    Vector2 WayOut();
    bool HasNoticed(const void* what);
    Ref<Enemy> Nearest() const;
    void Approach(const Enemy& foe, Vector2& way);
    Vector2 Retreat(const Enemy& foe) const;

    Game& game;
    Vector2 middle, halfSize;
    std::map<const void*, float> firstSeen;
    float nextSlash = 0;
    float nextRoll = 0;
    int slashesInARow = 0;
    float awayUntil = 0;
};
