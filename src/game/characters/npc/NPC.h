#pragma once

#include "game/characters/npc/JumpDownDialog.h"

/// Base of every character of the story.
///
/// Those with a story of their own derive from it. Everyone else is one as it stands: he is called like his object, and his
/// texts are all he needs.
class NPC : public JumpDownDialog {
    COMPONENT(NPC, JumpDownDialog)
public:
    /// Called when his body has been knocked down.
    virtual void HittableOnKill() {}
    /// Lets the character join the player, or leave him.
    virtual void SetPartner(bool) {}
    /// Whether he may act on his own.
    virtual void EnableNpcAgency(bool) {}
    /// The player may draw his sword before him, or not.
    void EnableNoSlashArea(bool enable);

    std::string GetCharacterName() override { return object->GetName(); }
    void InitializeVariables() override {}
    void AuthoringDefaults() override;
};
