/*
 * Fires one projectile for each entry of bulletInitialForces and pushes it by that force, with one
 * sound for the whole burst.
 */
#include "game/enemies/behaviour/BurstShotEnemy.h"

#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "engine/physics/Body.h"
#include "game/core/sound/AudioManager.h"
#include "game/enemies/hazards/Projectile.h"

void BurstShotEnemy::AuthoringDefaults() {
    Base::AuthoringDefaults();
    // Set after the base's defaults, so that they can't overwrite it.
    jumpWhenShooting = false;
}

void BurstShotEnemy::DoAttack() {
    for (const Vector2 force : bulletInitialForces) {
        if (const Ref<Body> body = SpawnProjectile()->Get<Body>()) body->AddForce(force);
    }
    AudioManager::PlaySound(attackSoundEffect);
}

REGISTER_COMPONENT(BurstShotEnemy, FIELDS(bulletInitialForces))
