#pragma once

#include "game/characters/npc/NPC.h"

/// The ramen clerk sells at the counter of the ramen shop, and is surprised by each customer.
class RamenClerk : public NPC {
    COMPONENT(RamenClerk, NPC)
public:
    std::string GetCharacterName() override { return "RamenClerk"; }
    NextPoint GetNextPoint(const std::string& point) override;
    using NPC::PerformAsynchDialog;
    Ref<TextBubble> PerformAsynchDialog(const std::string& aDialogKey, float duration, bool keepBubbleInCamera) override;
    void OnLoosePlayer() override;
    void FirstFrame() override;
};
