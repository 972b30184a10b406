/*
 * Decides what a slash does to whatever it touches. Contact with a Hittable other than the player
 * leads to Hit, a pickup is collected, and a projectile is sent back if the slash can deflect. All
 * three set hitSomething, and a slash destroyed without it is reported to the analytics.
 */
#include "game/core/player/PlayerSlash.h"

#include <algorithm>

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/Collider.h"
#include "game/characters/npc/HittableNpc.h"
#include "game/core/entities/SubHittable.h"
#include "game/core/input/HapticsController.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/ScreenEffects.h"
#include "game/core/sound/AudioManager.h"
#include "game/enemies/behaviour/Enemy.h"
#include "game/enemies/hazards/Projectile.h"
#include "game/save/AnalyticsSystem.h"
#include "game/world/things/Pickup.h"

void PlayerSlash::SetSlashNum(int aType) {
    // PlayerControl calls this right after creating the slash, so the animator is fetched here and
    // not left to FirstFrame.
    anim = Get<Animator>();
    anim->SetInt("SlashNum", aType);
}

void PlayerSlash::SetCanDeflectProjectiles(bool enable) {
    canDeflectProjectiles = enable;
    const Ref<SpriteRenderer> renderer = object->GetBelow<SpriteRenderer>();
    if (enable && renderer) renderer->color = canDeflectProjectilesColor;
}

void PlayerSlash::FirstFrame() {
    Base::FirstFrame();
    anim = Get<Animator>();
    // A player given through SetPlayer is kept; the scene's player is just a fallback.
    if (!playerTransform && ScenePlayer::player) playerTransform = ScenePlayer::player->object;
}

void PlayerSlash::Frame() {
    Base::Frame();
    if (anim->IsIn("DeleteMe")) DestroyEarly();
}

void PlayerSlash::DestroyEarly() { object->Destroy(); }

void PlayerSlash::Destroyed() {
    if (!hitSomething && ScenePlayer::playerControl) AnalyticsSystem::OnOddTap(Position(), ScenePlayer::playerControl->GetAngleFacing());
}

void PlayerSlash::TriggerEnter(Ref<Collider> other) {
    const Ref<Hittable> hittable = other->Get<Hittable>();
    if (hittable && !hittable.As<Player>()) return Hit(hittable);

    if (const Ref<Pickup> pickup = other->Get<Pickup>()) {
        hitSomething = true;
        pickup->CollectIfAble();
    } else if (const Ref<Projectile> projectile = other->Get<Projectile>(); projectile && canDeflectProjectiles) {
        Deflect(projectile);
    }
}

void PlayerSlash::Deflect(Ref<Projectile> projectile) {
    hitSomething = true;
    projectile->Deflect();
    AudioManager::PlaySound(deflectSound);
    ScreenEffects::TimeStop(0.05f);
    if (deflectEffect) Instantiate(deflectEffect, projectile->Position());
}

void PlayerSlash::Hit(Ref<Hittable> hittable) {
    // Set before the checks, so striking something that can't be hurt still counts as a hit for
    // the analytics.
    hitSomething = true;
    if (!hittable->hittable || hittable.As<HittableNpc>()) return;
    const Ref<SubHittable> part = hittable.As<SubHittable>();
    // Parts are traced to their parent: if a blow reaches two parts of one enemy, the second finds
    // the parent in the list and does nothing. The damage itself goes to the part that was
    // touched.
    const Ref<Hittable> whole = part && part->parentHittable ? part->parentHittable : hittable;
    // A target that refuses the damage isn't recorded, so a later contact may try it again.
    if (std::ranges::find(hurt, whole) != hurt.end() || !hittable->TakeDamage(damage)) return;
    hurt.push_back(whole);

    ScreenEffects::TimeStop(0.03f);
    // std::exchange returns the old value while setting the flag, so just the first hurt target
    // gets past this.
    if (!std::exchange(hasShakenOnce, true)) Shake();
    // The slash may outlive the player for a moment.
    if (!playerTransform) return;
    if (hitParticle) {
        // Its z axis lies along the blow.
        const float angle = SignedAngle({1, 0}, hittable->Position() - playerTransform->Position());
        const Ref<Object> sparks = Instantiate(hitParticle, hittable->Position(), Quaternion::FromAngles({-angle, 90, 0}));
        // A sharper sword makes larger sparks.
        const float size = 0.5f + 0.5f * static_cast<float>(std::clamp(damage, 1, 3));
        // Damage 1 gives size 1, damage 2 gives 1.5, and 3 or more gives 2. Both ends of the range
        // are scaled, so the sparks keep their relative variety.
        for (const Ref<ParticleSystem>& each : sparks->GetAllBelow<ParticleSystem>()) each->size = {each->size.lowest * size, each->size.highest * size};
    }
    hittable->KnockBack(playerTransform, knockBack);
    if (const Ref<Enemy> enemy = hittable.As<Enemy>()) enemy->SetAggroIfTaken(object);
}

void PlayerSlash::Shake() {
    // At or above the limit, a haptic pulse takes the place of the shake.
    if (SceneCamera::GetCurrentCameraShake() < SHAKE_MAX_AMOUNT) SceneCamera::ShakeScreen(SHAKE_AMOUNT, SHAKE_DURATION);
    else HapticsController::PerformHaptic(SHAKE_AMOUNT);
}

REGISTER_COMPONENT(PlayerSlash, FIELDS(knockBack, hitParticle, canDeflectProjectilesColor, deflectSound, deflectEffect), OPERATIONS(DestroyEarly))
