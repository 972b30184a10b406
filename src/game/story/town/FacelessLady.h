#pragma once

#include "game/characters/npc/NPC.h"

class MusicChunk;
class PlayerAreaCheck;

/// She looks out of her window until somebody has listened to her long enough. Then she turns round.
class FacelessLady : public NPC {
    COMPONENT(FacelessLady, NPC)
public:
    Ref<MusicChunk> revealMusic;
    /// Who has been there wasn't led up to it, and gets no music.
    Ref<PlayerAreaCheck> didntSpawnHereAreaCheck;
    std::string shock_key = "ShockedPlayer";
    /// Nobody has talked to her on this visit.
    bool newInstance = true;

    /// Her turning round calls it.
    void PlayRiserIfAppropriate();

    std::string GetCharacterName() override { return "FacelessLady"; }
    NextPoint GetNextPoint(const std::string& point) override;
};
