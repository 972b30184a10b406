#pragma once

#include "game/characters/npc/NPC.h"

class MusicChunk;
class ParticleSystem;
class SwordHeadOptionPool;

/// Has a sword on his head, a golem behind a curtain, and regrets about one of them.
class SwordHeadNPC : public NPC {
    COMPONENT(SwordHeadNPC, NPC)
public:
    Ref<ParticleSystem> sparkleParticle;
    Ref<SwordHeadOptionPool> swordHeadOptionPool;
    Ref<MusicChunk> swordHeadMusic;
    /// He is here for something else than questions.
    bool disableGenericPool = false;

    std::string GetCharacterName() override { return "SwordHead"; }
    NextPoint GetNextPoint(const std::string& point) override;
    void PerformCustomAction(const std::string& anAction) override;

private:
    void Despair();
};
