#pragma once

#include "game/bosses/Swordsman.h"

class Enemy;

/// Plays any fight: he leaves marks on the floor, steps out of the way of shots, and strikes whoever is nearest when nothing
/// threatens him.
class Fencer : public Swordsman {
public:
    /// He fights on a ground round this place and doesn't let himself be driven out of it.
    Fencer(Game& game, Vector2 middle, Vector2 halfSize) : Swordsman(game), middle(middle), halfSize(halfSize) {}

    /// Until one side has lost, or for so many seconds. Tells whether he has won: `boss` is gone, or can't be hit for good.
    bool Fight(Ref<Enemy> boss, float seconds);

    float fightSeconds = 0;

private:
    Vector2 Act() override;
    /// Which way out of all that threatens him; zero when nothing does.
    Vector2 WayOut();
    Vector2 OutOfMarks();
    Vector2 AwayFromBlows();
    Vector2 AwayFromShots();
    bool IsOutside(Vector2 place) const;
    /// Nobody flees into a wall.
    Vector2 AlongTheRim(Vector2 way) const;
    Ref<Enemy> Nearest() const;
    void Approach(const Enemy& foe, Vector2& way);
    Vector2 Retreat(const Enemy& foe) const;

    Vector2 middle, halfSize;
    int slashesInARow = 0;
    float awayUntil = 0;
    float lastSlash = 0;
};
