#pragma once

#include "game/characters/npc/NPC.h"

class MusicChunk;
class ParticleSystem;
class SwordHeadOptionPool;

/// The sword head, who builds golems and wears a sword on his head. He answers questions once his roller golem is beaten.
class SwordHeadNPC : public NPC {
    COMPONENT(SwordHeadNPC, NPC)
public:
    Ref<ParticleSystem> sparkleParticle;
    Ref<SwordHeadOptionPool> swordHeadOptionPool;
    Ref<MusicChunk> swordHeadMusic;
    /// He takes no questions here: his scene says what he talks about.
    bool disableGenericPool = false;

    std::string GetCharacterName() override { return "SwordHead"; }
    NextPoint GetNextPoint(const std::string& point) override;
    void PerformCustomAction(const std::string& anAction) override;

private:
    void Despair();
};
