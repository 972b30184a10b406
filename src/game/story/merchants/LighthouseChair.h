#pragma once

#include "game/world/things/PlayerAnimationInteraction.h"

class Item;

/// Gramps' chair. Once he has gone on holiday, the player who sits down in it finds the note that Joxxi has to see.
class LighthouseChair : public PlayerAnimationInteraction {
    COMPONENT(LighthouseChair, PlayerAnimationInteraction)
public:
    /// Texts stand as high as this.
    Ref<Object> descriptionPosition;
    std::string preBreakDescription = "description.lighthouseKeeperChairPreBreak";
    std::string postFindNoteDescription = "description.lighthouseKeeperChairPostFindNote";
    std::string postGameDescription = "description.lighthouseKeeperChairPostGame";
    // How the player finds the note. Times are in seconds.
    std::string noteDescription1 = "description.lighthouseKeeperChair1";
    float timeToSitOnChair = 5;
    /// A trigger of the player's animator.
    std::string continueTrigger = "continue";
    std::string noteDescription2 = "description.lighthouseKeeperChair2";
    std::string holdItemState = "PlayerHoldLighthouseNote";
    float timeToHoldItem = 3.5f;
    Ref<Item> noteItem;

    void OnInteract() override;
    void PlayerLeftInteraction() override;

private:
    void FindNote();
    void TakeNote();
    void Finish();
};
