#pragma once

#include "engine/data/Record.h"
#include "game/characters/npc/Interactive.h"

class NPC;
class PartnerScene;

/// Something to look at more closely: using it tells what there is to see.
class DescriptionText : public Interactive {
    COMPONENT(DescriptionText, Interactive)
public:
    /// Tells another text while a value of the save is so.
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
    /// The text stands as high as this. Unset: in the middle of the view.
    Ref<Object> descriptionTextPosition;
    /// What companions may say to it afterwards.
    std::vector<Ref<PartnerScene>> partnerScenes;
    /// Tells it instead; the keys are then his own.
    Ref<NPC> dialogBubbleTarget;
    /// From the interaction until everything has been read.
    bool isMyDialog = false;

    std::string GetDescriptionTextKey() const;
    virtual void SayDescriptionSequence() { SayDescriptionSequence(GetDescriptionTextKey()); }
    void SayDescriptionSequence(const std::string& aKey);
    virtual bool CanShowDescription() { return true; }

    void OnInteract() override;
    void PlayerLeftInteraction() override;
    void InteractionDone() override;

    void Disabled() override;
};

/// Has nothing to tell until some time has passed.
class DelayedDescriptionText : public DescriptionText {
    COMPONENT(DelayedDescriptionText, DescriptionText)
public:
    float waitTime = 1;
    bool hasWaited = false;

    bool CanShowDescription() override { return hasWaited; }

    void FirstFrame() override;
};
