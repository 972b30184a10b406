#pragma once

#include "game/characters/npc/NPC.h"

/// The troll after somebody has walked past him: he throws rocks, and thinks about his career.
class BridgelessTroll : public NPC {
    COMPONENT(BridgelessTroll, NPC)
public:
    static constexpr const char* firstTimeKey = "FirstTimeBridgeless";

    float throwRockInterval = 20;
    Ref<AudioClip> shakeSound;

    std::string GetCharacterName() override { return "BridgeTroll"; }
    NextPoint GetNextPoint(const std::string& point) override;
    void PerformCustomAction(const std::string& anAction) override;
    void Enabled() override;
    void Disabled() override;

private:
    Routine throwRocksRoutine;
    Routine ThrowRocks();
};
