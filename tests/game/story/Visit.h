#pragma once

#include <vector>

#include "game/characters/People.h"

/// Talks to somebody, gives these answers, and tells which point they have come to.
inline std::string Visit(Game& game, NPC& who, const std::vector<int>& answers = {}) {
    game.RunFrames(2);
    who.StartDialog();
    Read(game);
    for (const int each : answers) {
        Answer(each);
        Read(game);
    }
    // What was read last closes first.
    game.RunSeconds(0.5f);
    return who.GetCharacterString("dialogPoint");
}
