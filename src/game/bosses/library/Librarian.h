#pragma once

#include "game/characters/npc/NPC.h"

class LibrarianQuestionPool;
class TextBubble;

/// The librarian, as one talks to her in the library's hall. In truth she is the large eye below it.
class Librarian : public NPC {
    COMPONENT(Librarian, NPC)
public:
    Ref<LibrarianQuestionPool> librarianQuestionPool;
    Ref<AudioClip> shakeSound;
    /// The hole that she leaves in the floor when the fight below begins.
    Ref<Object> onDestroyObject;

    /// Whether the player has won the fight against her, or she has given it up.
    bool IsBossFightOver() { return GetCharacterInt("BossFightOver") == 1; }
    void SpawnGroundHole();

    std::string GetCharacterName() override { return "Librarian"; }
    NextPoint GetNextPoint(const std::string& point) override;
    void OnNoticePlayer() override;
    void PerformCustomAction(const std::string& anAction) override;

protected:
    /// Saved for each companion who waits in the room below: 1.
    static constexpr const char* WAITS_BELOW = "ShatteredPartnerRegainLibrary.";

private:
    /// Whoever has lost to her in the broken world fetches his friends from the room below.
    static bool KeepsFriends();
    void TurnScary();
};
