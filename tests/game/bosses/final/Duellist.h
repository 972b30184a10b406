#pragma once

#include <map>

#include "Game.h"

class AbyssalBoss;

/// A plain player of the last fight: he leaves what he sees coming, and strikes when nothing does. He sees as late as people do.
class Duellist {
public:
    explicit Duellist(Game& game) : game(game) {}
    /// Lets go of everything: whoever plays on with other keys wouldn't be heard while his is held.
    ~Duellist();
    Duellist(const Duellist&) = delete;

    /// One frame of his.
    void Play();

    int hitsTaken = 0;
    int slashes = 0;

private:
    struct Danger {
        Vector2 from;
        Vector2 to;
        float radius;
    };
    /// What he has had time to notice.
    std::vector<Danger> LookAround();
    void Notice(std::vector<Danger>& seen, const void* what, const Danger& danger);
    void Steer(Vector2 way);

    Game& game;
    std::map<const void*, float> firstSeen;
    float nextSlash = 0;
    float nextRoll = 0;
};
