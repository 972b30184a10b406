#pragma once

#include "game/world/things/DescriptionText.h"

class Item;

/// Base of things that an item can be used on: a player who has the right one is asked whether he wants to.
class AskToUseItem : public DescriptionText {
    COMPONENT(AskToUseItem, DescriptionText)
public:
    /// What the item's name has to hold, as a regular expression.
    std::string requiredItemRegex;
    std::string useItemQuestionKey;
    std::string useItemVerbKey = "item.use.verb";
    /// The item is used up.
    bool expendItem = true;

    virtual bool MeetItemRequirements();
    /// The one that is used if he has several.
    virtual Ref<Item> GetItemToUse();
    /// Called with the player's answer: 0 uses the item.
    virtual void CheckIfPerformingItemAction(int aResult);
    virtual void PerformItemAction(Ref<Item> aItem) = 0;
    std::string GetYesVerb() const { return useItemVerbKey; }

    void OnInteract() override;
};
