#pragma once

#include "game/interface/items/Item.h"

/// A map, a note or another picture that the player looks at when he uses it. Walking away puts it down.
class DocumentItem : public Item {
    COMPONENT(DocumentItem, Item)
public:
    // What is read before and after the picture; each may be missing.
    std::string preDocumentDescriptionText;
    Ref<Object> document;
    std::string postDocumentDescriptionText;

    bool PerformItemAction() override;
    std::string GetItemVerb() override { return "item.look.verb"; }
    bool IsSingleUse() const override { return false; }
};
