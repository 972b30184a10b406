#pragma once

#include "game/characters/npc/NPC.h"

class NPCEnableTrigger;

/// The crow that sits by the big sword and tells which places of the island the player hasn't found yet.
class BigSwordCrow : public NPC {
    COMPONENT(BigSwordCrow, NPC)
public:
    std::string hasSaidStartLine = "HasSaidBigSwordLine";
    /// While its condition holds, Riviz comes to the sword, and the crow leaves her the place.
    Ref<NPCEnableTrigger> exploreFriendTrigger;

    /// Whether the player has been to the town, beaten the roller golem and the librarian, and fed the flamingo.
    static bool AllPlacesFound();
    void SayHintSequence();
    /// All lines of a point, after whatever is being said.
    void CrowSay(const std::string& aKey);

    std::string GetCharacterName() override { return "Crow"; }
    void OnInteract() override { SayHintSequence(); }
    void OnLoosePlayer() override { CancelMyDialogs(); }
    void FirstFrame() override;
    void Enabled() override;
    void TriggerEnter(Ref<Collider> other) override;
};
