/*
 * Drives a boss that walks up to the player, thrusts with its spear, roars once when its health is
 * low and falls before it goes. Its clips set the pace: the code sets triggers, and the clips call
 * back to begin the fight, deal the blow and end each stage. EnableBossFight and DisableBossFight
 * switch walking, being hittable, the arms and the cooldown together. Running waits are kept in
 * currentCoroutines, so that breaking off the fight stops them, too.
 */
#include "game/bosses/lesser/MaskBoss.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/core/Clock.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "engine/graphics/ParticleSystem.h"
#include "game/core/input/HapticsController.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/sound/MusicChunk.h"
#include "game/core/tools/GameTools.h"
#include "game/save/SaveManager.h"
#include "game/world/areas/Summonable.h"

void MaskBoss::FirstFrame() {
    Base::FirstFrame();
    anim = Get<Animator>();
    arms = object->Child(ARM_LAYER);
    spearAttackObject = object->Child("SpearAttackArea");
    spearSpinAudioSource = Get<AudioSource>();
    spearSpinAudioSource->clip = spearSpinSoundEffect;
    flipHorizontalPreviousPos = Position();
    SetArmLayerWeight(0);
}

void MaskBoss::Enabled() {
    Base::Enabled();
    // Until the boss has noticed the player once, there is no state to restore.
    if (!initialized) return;
    anim->SetBool("initialized", true);
    // The room was switched off before the beaten boss had fallen.
    if (health <= 0) anim->SetTrigger("defeat");
}

void MaskBoss::Disabled() {
    if (initialized) DisableBossFight();
    // The boss notices the player anew when its room is back.
    target = nullptr;
    Base::Disabled();
}

// ---- The fight. ----

void MaskBoss::OnNoticePlayer() {
    // A beaten boss may still be falling and must not begin the fight again.
    if (health <= 0) return;
    // The first notice only starts the intro, and the fight begins when that clip calls
    // OnMaskBossInitAnimationEnd. On later ones it begins at once, with the noise and the music
    // played from here.
    if (!std::exchange(initialized, true)) {
        SetArmLayerWeight(0);
        return anim->SetTrigger("init");
    }
    anim->SetBool("initialized", true);
    anim->SetTrigger("init");
    EnableBossFight();
    TriggerMaskBossPlayIntroNoise();
    if (bossMusic) bossMusic->Play();
}

void MaskBoss::OnLoosePlayer() {
    // Breaks off the attack it was about to make. It can't be hurt either until it notices the player again.
    DisableBossFight();
    anim->SetTrigger("wait");
}

void MaskBoss::TriggerMaskBossPlayIntroNoise() { AudioManager::PlaySound(introSoundEffect); }

void MaskBoss::OnMaskBossInitAnimationEnd() {
    EnableBossFight();
    if (bossMusic) bossMusic->Play();
}

void MaskBoss::EnableBossFight() {
    hittable = true;
    SetArmLayerWeight(1);
    moveTowardPlayer = true;
    // So the first thrust after any start or break comes no sooner than a whole cooldown.
    currentCoroutines.push_back(AttackCooldown());
}

void MaskBoss::DisableBossFight() {
    moveTowardPlayer = canAttack = isAttacking = hittable = false;
    SpinSpear(false);
    SetArmLayerWeight(0);
    // Takes back the spear's attack area if a thrust was under way.
    isSpearOut.End();
    // A cooldown left running would allow an attack after the fight was switched off.
    GameTools::StopCoroutines(currentCoroutines);
}

void MaskBoss::SetArmLayerWeight(float aWeight) {
    // There is no blending: any weight above 0 shows the arms whole.
    if (arms) arms->SetActive(aWeight > 0);
}

// spearSpinTime is when the spin begins, not how long it lasts. With 1 second of a cooldown of 3,
// the spear rests for 1 and spins for 2, and then goes on spinning until Attack stops it. It must
// not be longer than the cooldown.
Routine MaskBoss::AttackCooldown() {
    co_await Seconds(spearSpinTime);
    SpinSpear(true);
    co_await Seconds(attackCooldownTime - spearSpinTime);
    canAttack = true;
}

void MaskBoss::SpinSpear(bool spins) {
    anim->SetBool("spinSpear", spins);
    if (arms) arms->Get<Animator>()->SetBool("spinSpear", spins);
    if (spins) spearSpinAudioSource->Play();
    else if (spearSpinAudioSource) spearSpinAudioSource->Stop();
}

void MaskBoss::Frame() {
    Base::Frame();
    if (moveTowardPlayer && target) {
        MoveTowardPlayer();
        FlipHorizontal(IsPlayerToRight());
    }
    // Attack ends the walking and sets isAttacking, so the movement of the thrust begins in the
    // same frame.
    if (canAttack && IsTargetInRange()) Attack();
    if (isAttacking) DoAttackMovement();
}

// ---- Walking. ----

void MaskBoss::MoveTowardPlayer() { SetPosition(MoveTowards(Position(), target->Position(), walkSpeed * Clock::FrameTime())); }

bool MaskBoss::IsPlayerToRight() const { return target->Position().x > Position().x; }

void MaskBoss::FlipHorizontal(bool enable) {
    // Counts from where the boss last faced a side, so that small steps to and fro don't make it
    // flicker. If that was at x = 5 and the player is to the right, it keeps its side at 5.05 and
    // turns at 5.2.
    const float moved = Position().x - flipHorizontalPreviousPos.x;
    if (enable ? moved > 0.1f : moved < -0.1f) Face(enable);
}

void MaskBoss::Face(bool right) {
    // Drawn facing left, so it is mirrored to face right.
    object->SetScale({right ? -1.0f : 1.0f, 1, 1});
    flipHorizontalPreviousPos = Position();
}

// ---- The thrust. ----

bool MaskBoss::IsTargetInRange() const { return target && Distance(Position(), target->Position()) < attackRange; }

void MaskBoss::Attack() {
    canAttack = moveTowardPlayer = false;
    isAttacking = true;
    // Fixed for the whole thrust: a player who moves away now is not followed.
    currentAttackPosition = GetAttackTargetPosition();
    // A player who has just run round the boss is thrust at, too.
    Face(IsPlayerToRight());
    SpinSpear(false);
    SetArmLayerWeight(0);
    AudioManager::PlaySound(attackPrepSoundEffect);
    anim->SetTrigger("attack");
}

Vector3 MaskBoss::GetAttackTargetPosition() const {
    // Aims beside the player, on the side the boss comes from. With a distance of 2 and the player
    // to the right at x = 10, it goes to x = 8.
    return target->Position() + Vector3(IsPlayerToRight() ? -attackHorizontalDistance : attackHorizontalDistance, attackVerticalOffset);
}

// Covers a share of the remaining way each frame, so it starts fast and slows down. At a rate of 5
// and frames of 0.02 seconds that is a tenth. The clamp keeps a long frame from overshooting.
void MaskBoss::DoAttackMovement() { SetPosition(Blend(Position(), currentAttackPosition, Clamp01(attackLerpTime * Clock::FrameTime()))); }

void MaskBoss::OnMaskBossDealDamage() {
    spearAttackObject->SetActive(true);
    // The area closes after spearAttackDuration, or sooner if DisableBossFight ends the state.
    Begin(isSpearOut, spearAttackDuration, [this] { spearAttackObject->SetActive(false); });
    SceneCamera::ShakeScreen(2.2f, 0.8f);
    if (GameController::defaultDeathPoof) Instantiate(GameController::defaultDeathPoof, spearAttackObject->Position());
    AudioManager::PlaySound(attackHitSoundEffect);
}

// Gives back what Attack took, except canAttack, which has to wait for the cooldown.
void MaskBoss::OnAttackEnd() {
    isAttacking = false;
    moveTowardPlayer = true;
    SetArmLayerWeight(1);
    currentCoroutines.push_back(AttackCooldown());
}

// ---- Wounds. ----

bool MaskBoss::TakeDamage(int damage) {
    Flash();
    // Looks at the health before this blow. With a limit of 10, a blow from 12 to 9 doesn't set
    // off the roar, but the next one does; a blow that kills from above the limit skips it.
    if (health > 0 && health <= halfDeadSequenceHealth && !halfDeathSequenceOccurred) HalfDeadSequence();
    return Base::TakeDamage(damage);
}

void MaskBoss::HalfDeadSequence() {
    halfDeathSequenceOccurred = true;
    // Keeps the boss still and unhittable until the roar's clip calls
    // OnMaskBossHalfDeadSequenceEnd.
    DisableBossFight();
    anim->SetTrigger("roar");
    AudioManager::PlaySound(roarSoundEffect);
    if (halfDeadEffect) halfDeadEffect->Play();
    HapticsController::PerformPhaseChangeHapticSequence();
}

void MaskBoss::OnMaskBossHalfDeadSequenceEnd() {
    EnableBossFight();
    if (halfDeadSummons) halfDeadSummons->Summon();
    if (bossMusic) bossMusic->Play();
}

void MaskBoss::Kill() {
    // Without Base::Kill(): it falls first. Its death is saved at once, in case the player leaves while it falls.
    if (persistDeath) SetPersistDeath(true);
    // Ends the cooldown and any thrust, so that nothing interrupts the fall.
    DisableBossFight();
    SaveManager::IncrementTimePeriod();
    if (halfDeadSummons) halfDeadSummons->DeSummon();
    anim->SetTrigger("defeat");
    AudioManager::PlaySound(deathSoundEffect);
    AudioManager::StopMusic();
}

// Finishes the death once the fall is over. The object itself stays until DropSpear has waited.
void MaskBoss::OnMaskBossDeathEnd() {
    SpawnDeathPoof();
    SceneCamera::ShakeScreen(2.2f, 0.8f);
    currentCoroutines.push_back(DropSpear());
    if (afterBossMusic) afterBossMusic->Play();
    DoKilledBackgroundLogic();
}

Routine MaskBoss::DropSpear() {
    Vector3 offset = deathSpearOfset;
    // Mirrored by the player's side, chosen before the wait: with an offset of 2 and the player to
    // the right, the spear appears 2 units to the left.
    if (player && player->Position().x > Position().x) offset.x = -offset.x;
    co_await Seconds(deathSpearDelay);
    if (deathSpearPrefab) Instantiate(deathSpearPrefab, Position() + offset);
    // Last, since the spear's place is taken from the boss's own.
    object->Destroy();
}

REGISTER_COMPONENT(MaskBoss,
                   FIELDS(halfDeadSequenceHealth, halfDeadSummons, halfDeadEffect, walkSpeed, spearSpinTime, attackCooldownTime, attackRange,
                          attackHorizontalDistance, attackVerticalOffset, attackLerpTime, spearAttackDuration, deathSpearPrefab, deathSpearOfset,
                          deathSpearDelay, introSoundEffect, roarSoundEffect, spearSpinSoundEffect, attackPrepSoundEffect, attackHitSoundEffect, bossMusic,
                          afterBossMusic),
                   OPERATIONS(TriggerMaskBossPlayIntroNoise, OnMaskBossInitAnimationEnd, OnMaskBossDealDamage, OnAttackEnd, OnMaskBossHalfDeadSequenceEnd,
                              OnMaskBossDeathEnd))
