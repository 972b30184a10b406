#pragma once

#include <vector>

#include "engine/core/Component.h"

class Armor;
class AudioClip;
class PlayerOwnedArmor;

/// A row of stands with all the armour that the player owns and doesn't wear.
class PlayerArmorStands : public Component {
    COMPONENT(PlayerArmorStands, Component)
public:
    std::vector<Ref<PlayerOwnedArmor>> armorContainers;
    std::vector<Ref<Armor>> ownedArmors;
    Ref<AudioClip> switchArmorSound;

    /// He puts on what hangs there, and hangs up what he wore.
    void SwitchArmor(Ref<PlayerOwnedArmor> aStand);

    void FirstFrame() override;
};
