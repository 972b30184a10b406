#pragma once

#include "engine/data/Record.h"
#include "game/characters/npc/Interactive.h"

class NPC;
class PartnerScene;

/// Something to look at more closely: when the player uses it, a text tells what there is to see.
class DescriptionText : public Interactive {
    COMPONENT(DescriptionText, Interactive)
public:
    /// Another text, told instead while a value of the save is so.
    struct DescriptionTextAlternativeDialogs {
        RECORD(DescriptionTextAlternativeDialogs)

        std::string persistentKey;
        int persistentValue = 0;
        std::string alternateDialog;
    };

    /// Followed by those of "key.1", "key.2" and so on.
    std::string descriptionTextKey = "description.";
    /// The first that fits counts.
    std::vector<DescriptionTextAlternativeDialogs> alternativeDialogs;
    /// The text is shown at the height of this object. Unset: in the middle of the view.
    Ref<Object> descriptionTextPosition;
    /// Scenes of companions, of which the best one plays after the text.
    std::vector<Ref<PartnerScene>> partnerScenes;
    /// A character who tells it instead; the keys are then those of his own texts.
    Ref<NPC> dialogBubbleTarget;
    /// What there is to read while he is gone, or too far away to be seen.
    std::string keyWithoutHim;
    /// From the interaction until everything has been read.
    bool isMyDialog = false;
    /// What that character was in the middle of telling. He goes on with it when he is talked to.
    std::string unfinishedTalk;

    std::string GetDescriptionTextKey() const;
    virtual void SayDescriptionSequence() { SayDescriptionSequence(GetDescriptionTextKey()); }
    void SayDescriptionSequence(const std::string& aKey);
    /// Whether `dialogBubbleTarget` tells it now.
    bool IsToldBySomebody() const;
    virtual bool CanShowDescription() { return true; }

    bool CanBeUsed() override;
    void OnInteract() override;
    void PlayerLeftInteraction() override;
    void InteractionDone() override;

    void Disabled() override;
};

/// Has nothing to tell until it has been there for `waitTime` seconds.
class DelayedDescriptionText : public DescriptionText {
    COMPONENT(DelayedDescriptionText, DescriptionText)
public:
    float waitTime = 1;
    bool hasWaited = false;

    bool CanShowDescription() override { return hasWaited; }

    void FirstFrame() override;
};
