#pragma once

#include <string>
#include <vector>

#include "game/enemies/behaviour/MultiPhaseEnemy.h"

class AudioClip;
class BunBossAxe;
class EnemyAttackArea;
class NPC;
class NoSlashArea;
class TutorialBun;
class TutorialBunBossScene2;
class TutorialBunBossSceneEnd;

/// Rodazu as a boss in the broken world. In the first phase she can't be hurt: a slash makes her roll, and the player has to make
/// her roll into her own axe. In the second she can be struck.
///
/// On the same object as her character, which talks before and after the fight. Its clips call it during a swing.
class BunBoss : public MultiPhaseEnemy {
    COMPONENT(BunBoss, MultiPhaseEnemy)
public:
    Ref<BunBossAxe> axe;
    Ref<TutorialBun> npc;

    // Rolling.
    float dodgeSpeed = 12;
    float dodgeTime = 0.4f;
    float dodgeDrag = 2;
    /// Seconds after a roll in which her axe can still hit her.
    float postDodgeVulnerableTime = 0.4f;
    /// Rodazu rolls away from the player, but back into this area when she has left it.
    Ref<Collider> naturalArea;
    Ref<Object> naturalAreaCenter;
    Ref<Collider> stayInsideArea;
    Ref<AudioClip> dodgeSound;
    bool isDodgeVulnerable = false;
    float originalDrag = 0;
    std::string rollLayer = "Default";
    /// What she says on one roll after the other.
    std::vector<std::string> phase1DodgeDialogs;
    int dodgeRollNumber = 0;

    // Attacks.
    float slashAttackMoveForce = 10;
    float bounceAttackTime = 10;
    int maxSlamsBeforeBounce = 6;
    int currentSlam = 0;
    float phase2AttackCooldown = 1;
    bool firstAttack = true;
    float phase2SlashMinDistance = 2;
    float phase2SlashMaxDistance = 6;
    Vector3 slashMoveVector;
    int currentSlash = 0;
    // Where a swing hits, blow by blow.
    std::vector<Ref<EnemyAttackArea>> leftSlashAreas;
    std::vector<Ref<EnemyAttackArea>> upSlashAreas;
    std::vector<Ref<EnemyAttackArea>> rightSlashAreas;
    std::vector<Ref<EnemyAttackArea>> downSlashAreas;
    std::vector<Ref<EnemyAttackArea>> currentSlashAreas;

    // Between the phases.
    float phase1EndMinPlayerDistance = 1;
    Ref<TutorialBunBossScene2> phase1EndScene;
    bool phase1SlowMove = false;
    Vector3 phase1SlowMoveVector{0.25f, -0.1f};
    float postSlowMoveMultiplier = 20;

    // Lines and the end.
    bool saidPhase2Dialogs = false;
    float phase2DialogWaitTime = 10;
    std::string phase2Dialog = "bossPhase2DialogAsynch";
    std::string killPlayerDialog = "bossKillPlayer1";
    Ref<TutorialBunBossSceneEnd> bossEndScene;
    Ref<NoSlashArea> postFightNoSlashArea;
    bool bunDefeated = false;
    Ref<NPC> tiedUpRiviz;

    void AxeSlamAttack() { OrderSlam(false); }
    void AxeSlamAttackFast() { OrderSlam(true); }
    void AxeBounceAttack();
    void AxeSlashAttack();
    /// Called when her own axe touches her.
    void AxeCollide();
    void PhaseOneBunHit();
    /// Rolls her away from the player. With the custom layer nobody stands in her way.
    void DodgeRoll(bool useCustomLayer);
    void StopDodgeRoll();
    Vector2 GetDodgeDirection();
    bool ShouldDodge() const { return phase == 1; }
    void SayPhase1Dialog();
    /// Lets her speak once, a while after the second phase has begun.
    void SayPhase2Dialogs();
    void StopAllAttackAreas();
    void OnPlayerKilled();

    // For her animation.
    void AxeSlashMovement();
    void AxeSlashHit();
    void AxeSlashAttackEnd();

    Attack DetermineNextAttack() override;
    bool TakeDamage(int damage) override;
    void Kill() override;
    bool FriendlyProjectileHittable() override { return phase != 1; }
    bool PartnerTargetable() override { return !bunDefeated; }
    bool CanTakeAggro() override { return false; }
    void FirstFrame() override;
    void Frame() override;
    void Enabled() override;
    void Disabled() override;

private:
    void AnnounceSlash();
    Routine dodge;

    void Snap();
    void OrderSlam(bool fast);
    Routine Roll(bool useCustomLayer);
    Routine EndPhaseOne();
    void FreezeForFlash();
    void AlterSlowMoveVector();
    void MakePeace();
};
