#pragma once

#include "game/characters/npc/NPC.h"

/// Greets whoever comes to town, and finds out where he lives.
class Postwoman : public NPC {
    COMPONENT(Postwoman, NPC)
public:
    /// The way to the player's house.
    Ref<WaypointNodePath> wayHome;

    std::string GetCharacterName() override { return "Postwoman"; }
    using NPC::GetNextDialogKey;
    std::string GetNextDialogKey(const std::string& aCurrentKey, bool makeChanges) override;
    void OnDialogCompletion() override;
    void OnWaitForPlayer() override { SayDialogAsynch("waiting"); }
    void OnPathComplete(Ref<WaypointNodePath> aPath) override;

private:
    bool HasLedPlayerHome() { return GetCharacterInt("LedPlayerHome") == 1; }
};
