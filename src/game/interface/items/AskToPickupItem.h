#pragma once

#include <memory>
#include <vector>

#include "game/characters/npc/Interactive.h"

class IDialogItem;
class PickupItem;

/// An item that is only taken after a question.
class AskToPickupItem : public Interactive {
    COMPONENT(AskToPickupItem, Interactive)
public:
    /// Unset: the one on the same object.
    Ref<PickupItem> pickupItem;
    /// Said before the question.
    std::vector<std::string> dialog;
    std::string question = "item.pickup.question";
    std::string yesOption = "item.pickup.verb";
    std::string noOption = "item.dontVerb";
    /// What it has to say at the moment.
    std::vector<std::shared_ptr<IDialogItem>> dialogItems;
    Ref<Object> descriptionTextPosition;

    void OnInteract() override;
    void PlayerLeftInteraction() override;
    void InteractionDone() override;
    void CollectItem(int aResult);

    void FirstFrame() override;
    void Disabled() override;

private:
    void CloseDialog();
};
