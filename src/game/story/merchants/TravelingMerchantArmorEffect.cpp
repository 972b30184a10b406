/*
 * Answers a hit with a sound and an effect, then ignores further ones for half a second.
 */
#include "game/story/merchants/TravelingMerchantArmorEffect.h"

#include "engine/audio/AudioClip.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "game/core/sound/AudioManager.h"

bool TravelingMerchantArmorEffect::TakeDamage(int) {
    if (!hittable) return false;
    AudioManager::PlaySound(protectedByArmorSoundEffect);
    if (armorBlockEffect) Instantiate(armorBlockEffect, Position(), {}, object);
    hittable = false;
    After(coolRoutine, ARMOR_COOL_TIME, [this] { hittable = true; });
    return true;
}

void TravelingMerchantArmorEffect::Disabled() {
    // If he is disabled within that half second, the flag must not depend on `coolRoutine` to come
    // back, or he might stay unhittable.
    hittable = true;
    Base::Disabled();
}

REGISTER_COMPONENT(TravelingMerchantArmorEffect, FIELDS(protectedByArmorSoundEffect, armorBlockEffect))
