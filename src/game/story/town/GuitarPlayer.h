#pragma once

#include "game/characters/npc/NPC.h"

class MusicChunk;

/// What is heard in the square is his guitar, until someone speaks to him.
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
