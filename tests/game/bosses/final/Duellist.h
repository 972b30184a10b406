#pragma once

#include "game/bosses/Swordsman.h"

/// Plays the last fight: he leaves what he sees coming, and strikes when nothing does.
class Duellist : public Swordsman {
public:
    using Swordsman::Swordsman;

private:
    struct Danger {
        Vector2 from;
        Vector2 to;
        float radius;
    };
    /// What he has had time to notice.
    std::vector<Danger> LookAround();
    void Notice(std::vector<Danger>& seen, const void* what, const Danger& danger);
    Vector2 Act() override;
    void Steer(Vector2 way) override;
};
