#pragma once

#include <memory>

#include "game/characters/npc/Interactive.h"

class Armor;
class IDialogItem;
class PlayerArmorStands;
class SpriteRenderer;

/// A stand with one piece of armour on it. Using it asks whether to change.
class PlayerOwnedArmor : public Interactive {
    COMPONENT(PlayerOwnedArmor, Interactive)
public:
    Ref<Armor> armor;
    Ref<PlayerArmorStands> armorStands;
    Ref<SpriteRenderer> armorRenderer;
    std::string question = "armorStand.swap.question";
    std::string yesOption = "armorStand.swap.verb";
    std::string noOption = "item.dontVerb";
    /// The open question.
    std::shared_ptr<IDialogItem> dialogItem;

    void SwitchArmor(int aResult);
    void SetArmorStands(Ref<PlayerArmorStands> aStands) { armorStands = aStands; }
    /// Unset: the stand is bare.
    void SetArmor(Ref<Armor> aArmor);
    Ref<Armor> GetCurrentArmor() const { return armor; }

    void OnInteract() override;
    void PlayerLeftInteraction() override { CloseQuestion(); }
    void Disabled() override;

private:
    void CloseQuestion();
};
