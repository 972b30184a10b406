#pragma once

#include <memory>
#include <vector>

#include "game/characters/npc/Interactive.h"

class IDialogItem;
class PickupItem;

/// Asks the player whether to take the PickupItem beside it, when he uses that.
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
    /// The texts and the question that wait in the dialog's queue.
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
