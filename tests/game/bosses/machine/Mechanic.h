#pragma once

#include <map>
#include <string>
#include <vector>

#include "Game.h"
#include "engine/maths/Vector2.h"

/// A plain player of the sad machine's fight: he leaves the marked places, steps out of the way of shots, strikes what stands
/// before him, and fetches a heart when he needs one. He sees as late as people do.
class Mechanic {
public:
    explicit Mechanic(Game& game) : game(game) {}

    /// One frame of his.
    void Play();

    int hitsTaken = 0;

private:
    bool HasNoticed(const void* what);
    /// Away from what is about to come down or to burn; zero where nothing is.
    Vector2 LeaveMarks();
    Vector2 Fight();
    /// Of all ways, the one most like this on which no shot meets him.
    Vector2 PastShots(Vector2 wanted);
    void Press(const std::string& key, float& next, float pause);

    Game& game;
    std::map<const void*, float> firstSeen;
    float nextSlash = 0;
    float nextRoll = 0;
    bool isLeaving = false;
};
