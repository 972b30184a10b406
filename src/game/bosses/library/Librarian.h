#pragma once

#include "game/characters/npc/NPC.h"

class LibrarianQuestionPool;
class TextBubble;

/// Keeps the library, and something under its rug.
class Librarian : public NPC {
    COMPONENT(Librarian, NPC)
public:
    Ref<LibrarianQuestionPool> librarianQuestionPool;
    Ref<AudioClip> shakeSound;
    /// The hole that she leaves.
    Ref<Object> onDestroyObject;

    /// Won, or given up by her.
    bool IsBossFightOver() { return GetCharacterInt("BossFightOver") == 1; }
    void SpawnGroundHole();

    std::string GetCharacterName() override { return "Librarian"; }
    NextPoint GetNextPoint(const std::string& point) override;
    void OnNoticePlayer() override;
    void PerformCustomAction(const std::string& anAction) override;

private:
    void TurnScary();
};
