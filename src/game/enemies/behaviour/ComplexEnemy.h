#pragma once

#include "game/enemies/behaviour/Enemy.h"

class MusicChunk;
class PlayMusicTriggerArea;

/// An enemy that fights in a loop: an intro when it notices its target, then one attack after another with a pause
/// between them.
///
/// Whoever derives from it says what comes next. Each attack calls SignalAttackEnd when it is over, mostly from the end of
/// its clip; one that doesn't stops the fight.
class ComplexEnemy : public Enemy {
    COMPONENT(ComplexEnemy, Enemy)
public:
    using Attack = Listener<>;
    enum class FightMusicMode { OnNotice, AfterIntro, Manual };

    bool fightEnabled = true;
    /// Seconds from the notice to the first attack.
    float introDuration = 4;
    float attackCooldown = 0.5f;
    /// The beaten enemy falls first: its clip "defeat" removes it by AnimTriggerDeath.
    bool animatedDeath = true;
    Ref<MusicChunk> fightMusic;
    FightMusicMode fightMusicPlayPoint = FightMusicMode::AfterIntro;
    Ref<MusicChunk> postFightMusic;
    /// Areas whose music stays silent during the fight.
    std::vector<Ref<PlayMusicTriggerArea>> musicTriggerAreasToDisable;
    /// The attack that was chosen last, for enemies that don't repeat themselves.
    Attack lastAttack;
    /// The intro, or the pause between two attacks.
    Routine attackCooldownCoroutine;

    /// Lets the enemy attack, at once.
    virtual void EnableFight();
    virtual void DisableFight() { fightEnabled = false; }
    virtual bool CanAttack() { return fightEnabled; }
    /// The attack that comes next: an operation of the enemy's own, `{this, &Self::Bite}`. None lets it hesitate.
    virtual Attack DetermineNextAttack() = 0;
    /// Tells that an attack is over. The usual pause follows.
    void SignalAttackEnd();
    /// Begins the next attack at once, if the enemy can attack.
    void PerformNextAttack();
    /// Thinks again after the usual pause.
    virtual void Hesitate() { SignalAttackEnd(); }
    /// The clip of the enemy's defeat calls it at the end: the enemy is gone.
    virtual void AnimTriggerDeath();

    void StartFightMusic();
    void StopFightMusic();
    void EnableMusicTriggerAreas(bool enable);

    void Kill() override;
    void NoticeSuccessful() override;
    void OnNoticePlayer() override;
    void Enabled() override;
    void Disabled() override;

protected:
    /// Whether one attack follows another, from the notice on.
    bool isInFight = false;

private:
    /// From the fatal blow on, for as long as the enemy takes to fall.
    bool isDefeated = false;
    /// The areas listed above are silent.
    TimedState isMusicHeld;
};

/// On the animated child of a fighting enemy: lets its clips act on the enemy.
class ComplexEnemyAnimationTrigger : public EnemyAnimationTrigger {
    COMPONENT(ComplexEnemyAnimationTrigger, EnemyAnimationTrigger)
};
