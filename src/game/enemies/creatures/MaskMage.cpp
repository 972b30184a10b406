/*
 * Opens isAttacking without a duration in BeginAttack() and closes it in DoAttack(), which sends a
 * projectile along the way to the aim.
 */
#include "game/enemies/creatures/MaskMage.h"

#include "engine/audio/AudioClip.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "game/core/sound/AudioManager.h"
#include "game/enemies/hazards/Projectile.h"

void MaskMage::AuthoringDefaults() {
    Base::AuthoringDefaults();
    isHazardToTouch = false;
    health = 5;
    touchDamage = 1;
    gettingHitDuration = 0.15f;
    runToTargetWeight = -1;
}

void MaskMage::BeginAttack() {
    Begin(isAttacking);
    AudioManager::PlaySound(attackSoundEffect);
}

void MaskMage::DoAttack() {
    // Comes before the test of the prefab, so that a mage without a bullet doesn't stay in its
    // attack.
    isAttacking.End();
    if (!bulletPrefab) return;
    const Ref<Projectile> bullet = Instantiate(bulletPrefab, Position(), {}, object->Parent());
    bullet->SetDirection(WayToAim());
    bullet->SetSourceName(enemyName);
    bullet->SetSource(object);
}

REGISTER_COMPONENT(MaskMage, FIELDS(bulletPrefab, attackSoundEffect))
