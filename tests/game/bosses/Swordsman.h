#pragma once

#include <map>

#include "Game.h"

/// A plain player of a fight. He sees as late as people do, strikes and rolls no faster than they, and reads what is said to him.
class Swordsman {
public:
    explicit Swordsman(Game& game) : game(game) {}
    /// Lets go of everything: whoever plays on with other keys wouldn't be heard while his is held.
    virtual ~Swordsman() { LetGo(); }
    Swordsman(const Swordsman&) = delete;

    /// One frame of his.
    void Play();

    int hitsTaken = 0;
    int slashes = 0;

protected:
    /// While he may act: tells where to go, and strikes or rolls if he wants to.
    virtual Vector2 Act() = 0;
    virtual void Steer(Vector2 way);
    /// Whether he has had time to see it, so many seconds ago at least.
    bool HasNoticed(const void* what, float secondsAgo = 0);
    void Forget(const void* what) { firstSeen.erase(what); }
    /// Tells whether he could.
    bool Slash();
    void Roll();
    void LetGo();

private:
    Game& game;
    std::map<const void*, float> firstSeen;
    float nextSlash = 0;
    float nextRoll = 0;
};
