#pragma once

#include <vector>

#include "engine/core/Component.h"

class Armor;
class AudioClip;
class PlayerOwnedArmor;

/// The row of stands in the player's house, with all the armour that he owns and doesn't wear.
class PlayerArmorStands : public Component {
    COMPONENT(PlayerArmorStands, Component)
public:
    std::vector<Ref<PlayerOwnedArmor>> armorContainers;
    std::vector<Ref<Armor>> ownedArmors;
    Ref<AudioClip> switchArmorSound;

    /// The player puts on what hangs on that stand, and hangs up what he wore.
    void SwitchArmor(Ref<PlayerOwnedArmor> aStand);

    /// Armour that the player owns, but neither wears nor has on a stand yet, comes to a bare one.
    void HangUpArmor();

    void FirstFrame() override { HangUpArmor(); }
};
