#pragma once

#include "game/characters/npc/NPC.h"

class MusicChunk;

/// A ghost in the surreal world, which hums for the player a tune that Alice has left with it.
class Ghost1 : public NPC {
    COMPONENT(Ghost1, NPC)
public:
    Ref<MusicChunk> aliceSecretMusic;

    std::string GetCharacterName() override { return "Ghost1"; }
    NextPoint GetNextPoint(const std::string& point) override;
    void PerformCustomAction(const std::string& anAction) override;
};
