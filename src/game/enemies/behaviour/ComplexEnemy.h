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
    /// Its clip "defeat" ends it by AnimTriggerDeath.
    bool animatedDeath = true;
    Ref<MusicChunk> fightMusic;
    FightMusicMode fightMusicPlayPoint = FightMusicMode::AfterIntro;
    Ref<MusicChunk> postFightMusic;
    /// They stay silent during the fight.
    std::vector<Ref<PlayMusicTriggerArea>> musicTriggerAreasToDisable;
    /// For those who don't repeat themselves.
    Attack lastAttack;
    /// The intro, or the pause between two attacks.
    Routine attackCooldownCoroutine;

    /// Goes on at once.
    virtual void EnableFight();
    virtual void DisableFight() { fightEnabled = false; }
    virtual bool CanAttack() { return fightEnabled; }
    /// An operation of its own, `{this, &Self::Bite}`; none lets it hesitate.
    virtual Attack DetermineNextAttack() = 0;
    /// The usual pause follows.
    void SignalAttackEnd();
    /// At once, if it can attack.
    void PerformNextAttack();
    /// Thinks again after the usual pause.
    virtual void Hesitate() { SignalAttackEnd(); }
    /// For the clip of its defeat: it is gone.
    virtual void AnimTriggerDeath();

    void StartFightMusic();
    void StopFightMusic();
    void EnableMusicTriggerAreas(bool enable);

    void Kill() override;
    void NoticeSuccessful() override;
    void OnNoticePlayer() override;
    void Enabled() override;
    void Disabled() override;

private:
    /// From the notice on one attack follows another.
    bool isInFight = false;
    /// From the fatal blow on, for as long as it takes to fall.
    bool isDefeated = false;
    /// The areas listed above are silent.
    TimedState isMusicHeld;
};

/// On the animated child.
class ComplexEnemyAnimationTrigger : public EnemyAnimationTrigger {
    COMPONENT(ComplexEnemyAnimationTrigger, EnemyAnimationTrigger)
};
