#pragma once

#include "game/characters/npc/NPC.h"

class MusicChunk;
class PlayerAreaCheck;

/// A lady at her window in a house in town. When the player has listened long enough she turns round, and has no face.
class FacelessLady : public NPC {
    COMPONENT(FacelessLady, NPC)
public:
    Ref<MusicChunk> revealMusic;
    /// A player who has been in this area gets no music when she turns round. May be unset.
    Ref<PlayerAreaCheck> didntSpawnHereAreaCheck;
    std::string shock_key = "ShockedPlayer";
    /// Nobody has talked to her on this visit.
    bool newInstance = true;

    /// For the animation in which she turns round: plays `revealMusic`, and saves that the player has been shocked.
    void PlayRiserIfAppropriate();

    std::string GetCharacterName() override { return "FacelessLady"; }
    NextPoint GetNextPoint(const std::string& point) override;
};
