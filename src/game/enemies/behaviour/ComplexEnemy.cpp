#include "game/enemies/behaviour/ComplexEnemy.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/sound/MusicChunk.h"
#include "game/core/sound/PlayMusicTriggerArea.h"

void ComplexEnemy::NoticeSuccessful() {
    // Each hit makes an enemy notice the player, also the last one.
    if (!isDefeated) Base::NoticeSuccessful();
}

void ComplexEnemy::OnNoticePlayer() {
    // The enemy lost sight of the player for a moment: the fight goes on as it was.
    if (std::exchange(isInFight, true)) return;
    After(attackCooldownCoroutine, introDuration, [this] {
        if (isDefeated) return;
        if (fightMusicPlayPoint == FightMusicMode::AfterIntro && fightMusic) StartFightMusic();
        PerformNextAttack();
    });
    if (anim) anim->SetTrigger("intro");
    if (fightMusicPlayPoint == FightMusicMode::OnNotice && fightMusic) StartFightMusic();
}

void ComplexEnemy::EnableFight() {
    fightEnabled = isInFight = true;
    PerformNextAttack();
}

void ComplexEnemy::PerformNextAttack() {
    if (!CanAttack()) {
        // The next notice begins the fight anew.
        isInFight = false;
        return;
    }
    const Attack next = DetermineNextAttack();
    if (!next.CanBeCalled()) return Hesitate();
    lastAttack = next;
    next();
}

void ComplexEnemy::SignalAttackEnd() {
    attackCooldownCoroutine.Stop();
    if (object->IsActiveInScene()) attackCooldownCoroutine = After(attackCooldown, [this] { PerformNextAttack(); });
}

void ComplexEnemy::Disabled() {
    attackCooldownCoroutine.Stop();
    isInFight = false;
    // The next notice begins the fight anew.
    target = nullptr;
    if (anim) anim->SetTrigger("disable");
    Base::Disabled();
}

// Death

void ComplexEnemy::Kill() {
    isDefeated = true;
    // Saved at once, in case the player leaves while it falls.
    if (persistDeath) SetPersistDeath(true);
    DisableFight();
    StopFightMusic();
    if (!animatedDeath) Base::Kill();
    else if (anim) anim->SetTrigger("defeat");
}

void ComplexEnemy::Enabled() {
    Base::Enabled();
    // The room was switched off before the beaten enemy had fallen.
    if (isDefeated && anim) anim->SetTrigger("defeat");
}

void ComplexEnemy::AnimTriggerDeath() {
    SceneCamera::ShakeScreen(2.2f, 0.8f);
    Base::Kill();
}

// Music

void ComplexEnemy::StartFightMusic() {
    if (fightMusic) fightMusic->Play();
    EnableMusicTriggerAreas(false);
    // When the player gets away, this ends too, and the places' own music can start again.
    Begin(isMusicHeld, [this] { EnableMusicTriggerAreas(true); });
}

void ComplexEnemy::StopFightMusic() {
    if (!postFightMusic && fightMusic) AudioManager::StopMusic();
    // The place's music begins again where the player stands.
    isMusicHeld.End();
    EnableMusicTriggerAreas(true);
    if (postFightMusic) postFightMusic->Play();
}

void ComplexEnemy::EnableMusicTriggerAreas(bool enable) {
    for (const Ref<PlayMusicTriggerArea>& each : musicTriggerAreasToDisable) {
        if (each) each->EnableMusicTriggerArea(enable);
    }
}

REGISTER_COMPONENT(ComplexEnemy,
                   FIELDS(fightEnabled, introDuration, attackCooldown, animatedDeath, fightMusic, fightMusicPlayPoint, postFightMusic,
                          musicTriggerAreasToDisable),
                   OPERATIONS(EnableFight, DisableFight, SignalAttackEnd, PerformNextAttack, AnimTriggerDeath, StartFightMusic, StopFightMusic))
REGISTER_COMPONENT(ComplexEnemyAnimationTrigger)
