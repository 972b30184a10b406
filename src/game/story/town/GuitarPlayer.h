#pragma once

#include "game/characters/npc/NPC.h"

class MusicChunk;

/// The guitarist in town. The music that is heard there is his; while the player talks to him, it goes on without the guitar.
class GuitarPlayer : public NPC {
    COMPONENT(GuitarPlayer, NPC)
public:
    Ref<MusicChunk> normalMusicChunk;
    Ref<MusicChunk> noGuitarMusicChunk;

    void SetPlaying(bool isPlaying);

    std::string GetCharacterName() override { return "GuitarPlayer"; }
    NextPoint GetNextPoint(const std::string& point) override;
    void OnInteract() override;
    void OnLoosePlayer() override;
    void FirstFrame() override;
};
