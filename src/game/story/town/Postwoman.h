#pragma once

#include "game/characters/npc/NPC.h"

/// The town's postwoman. She greets the player, asks his name and leads him to the house where he lives, which he didn't know.
class Postwoman : public NPC {
    COMPONENT(Postwoman, NPC)
public:
    /// The way to the player's house.
    Ref<WaypointNodePath> wayHome;

    std::string GetCharacterName() override { return "Postwoman"; }
    void FirstFrame() override;
    NextPoint GetNextPoint(const std::string& point) override;
    void OnDialogCompletion() override;
    void OnWaitForPlayer() override { SayDialogAsynch("waiting"); }
    void OnPathComplete(Ref<WaypointNodePath> aPath) override;

private:
    /// Whoever is still reading something on the way is told only when he has finished.
    Routine ShowHouse();
    float usualForgetRange = 0;
    bool HasLedPlayerHome() { return GetCharacterInt("LedPlayerHome") == 1; }
};
