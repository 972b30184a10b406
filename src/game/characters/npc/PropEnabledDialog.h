#pragma once

#include "game/characters/npc/ExtraActionsDialog.h"

class NPCProp;

/// A character who can hold something, which plays the same animations as he does.
class PropEnabledDialog : public ExtraActionsDialog {
    COMPONENT(PropEnabledDialog, ExtraActionsDialog)
public:
    Ref<NPCProp> prop;
    /// His hand: the object "PropContainer" below him.
    Ref<Object> propContainer;

    void SetProp(Ref<NPCProp> aProp);
    Ref<Object> GetPropContainer();
    /// Lets go of what he holds. It stays where it is in the world.
    void DropProp();
    void DestroyProp();

    void FirstFrame() override;
    void SetAnimTrigger(const std::string& aTrigger) override;
    void SetAnimState(const std::string& aState) override;
    void ProcessDialogEffects(const std::string& aDialogKeyIndex) override;
};
