#pragma once

#include "game/characters/npc/HittableNpc.h"

/// Lets the player strike the travelling merchant, whose armour blocks every blow. He wears what he sells.
class TravelingMerchantArmorEffect : public HittableNpc {
    COMPONENT(TravelingMerchantArmorEffect, HittableNpc)
public:
    /// Seconds.
    static constexpr float ARMOR_COOL_TIME = 0.5f;

    Ref<AudioClip> protectedByArmorSoundEffect;
    Ref<Object> armorBlockEffect;

    /// Blocks one blow at a time.
    bool TakeDamage(int damage) override;
    void Disabled() override;

private:
    Routine coolRoutine;
};
