/*
 * Runs a turret that fires needles in timed volleys. Noticing the player turns the head on and
 * trips the turret; each attack then starts a routine that spawns the needles one by one.
 * isAttacking spans the volley and, with canLoosePlayer, decides whether the target may be
 * forgotten.
 */
#include "game/enemies/turrets/NightmareTurret.h"

#include "engine/audio/AudioClip.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "game/core/player/Player.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/tools/GameTools.h"
#include "game/enemies/hazards/NeedleProjectile.h"
#include "game/world/looks/LookAt3D.h"

void NightmareTurret::FirstFrame() {
    Base::FirstFrame();
    lookAt3D = object->GetBelow<LookAt3D>();
    TurnAway();
    if (landscapeNoticeRange <= 0 || !GameTools::IsLandscape()) return;
    noticeRange = landscapeNoticeRange;
    // The forget range has to stay above the notice range: a landscape range of 12 with a forget
    // range of 10 makes it 24.
    if (noticeRange >= forgetRange) forgetRange = landscapeNoticeRange * 2;
}

void NightmareTurret::Disabled() {
    Base::Disabled();
    TurnAway();
}

void NightmareTurret::TurnAway() {
    if (!lookAt3D) return;
    lookAt3D->lookEnabled = false;
    lookAt3D->SetRotation(180);
}

void NightmareTurret::OnNoticePlayer() {
    Base::OnNoticePlayer();
    if (lookAt3D) lookAt3D->lookEnabled = true;
    if (!attackImmediately) StartAttackCooling();
    if (ScenePlayer::player) TripTurret(ScenePlayer::player->object);
    // Set after TripTurret, which may clear it.
    canLoosePlayer = true;
    noticeRange = forgetRange - 1;
}

void NightmareTurret::BeginAttack() {
    Base::BeginAttack();
    Begin(isAttacking);
    AudioManager::PlaySound(attackSoundEffect);
}

void NightmareTurret::DoAttack() { FireVolley(); }

Routine NightmareTurret::FireVolley() {
    Begin(isAttacking);
    // Each needle is followed by a wait, the last one too: 6 needles at 0.5 seconds keep
    // isAttacking on for about 3 seconds.
    for (int i = 0; i < bulletCount; ++i) {
        SpawnNeedleProjectile();
        co_await Seconds(bulletFireInterval);
    }
    isAttacking.End();
}

Vector3 NightmareTurret::GetTargetDirection() { return GetTargetPosition() - (Position() + bulletSpawnPoint); }

void NightmareTurret::SpawnNeedleProjectile() {
    const Vector3 muzzle = Position() + bulletSpawnPoint;
    // The target's position is read anew for each needle, so a volley follows a player who moves.
    const Ref<Projectile> shot = SpawnProjectile(muzzle, GetTargetDirection());
    if (const Ref<NeedleProjectile> needle = shot.As<NeedleProjectile>()) needle->SetEndpoint(GetTargetPosition());
    if (muzzleFlashPrefab) Instantiate(muzzleFlashPrefab, muzzle);
    SceneCamera::ShakeScreen(projectileHitShake, 0.2f);
}

REGISTER_COMPONENT(NightmareTurret, FIELDS(bulletCount, bulletFireInterval, bulletSpawnPoint, projectileHitShake, landscapeNoticeRange))
