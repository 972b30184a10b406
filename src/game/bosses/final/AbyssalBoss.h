#pragma once

#include <string>
#include <unordered_map>
#include <vector>

#include "engine/maths/Quaternion.h"
#include "game/characters/npc/IInitialAnimStateController.h"
#include "game/enemies/behaviour/MultiPhaseEnemy.h"

class AbyssalBossDeathScene;
class AbyssalBossHand;
class AbyssalBossLegController;
class AbyssalBossTorsoEyeController;
class AbyssalLongRangeHand;
class AbyssalSpike;
class AbyssalTorsoEye;
class EnemyAttackArea;
class Material;
class NPC;
class ParticleSystem;
class PlayerAreaCheck;
class SolidRenderer;

/// The final boss: what Id becomes in the sealed world, where up is -z. It fights from the end of its intro until it is beaten.
///
/// The sources follow the topics below: AbyssalBoss.cpp chooses what comes next, the others hold its attacks and its end.
class AbyssalBoss : public MultiPhaseEnemy, public IInitialAnimStateController {
    COMPONENT(AbyssalBoss, MultiPhaseEnemy)
public:
    // ---- The fight. ----

    bool firstAttack = true;
    /// How often it has struck with its face in a row.
    int concurrentFaceSmashes = 0;
    /// Seconds between two movements of an attack.
    float transitionTime = 0.25f;
    Ref<AbyssalBossLegController> legController;
    Ref<AbyssalBossTorsoEyeController> torsoEyeController;
    Ref<MusicChunk> idBossMusic;
    /// The arena's floor, which turns black with the intro.
    Ref<SpriteRenderer> floorRenderer;
    bool introFinished = false;
    std::string initialAnimState = "Intro";
    std::string enableAnimState = "Enable";
    bool vibrateScreen = false;
    /// Parent of the cracks that attacks leave in the ground. Unset: the boss's own parent.
    Ref<Object> groundObjectParent;

    Attack DetermineNextAttack() override;
    bool PlayerCloseBy() const;
    /// The intro's clip calls it at its end.
    void FinishIntro();
    std::string GetInitialAnimState() override { return initialAnimState; }
    Ref<Object> GetGroundObjectParent() const;

    // ---- Hits: its whole form turns white. ----

    std::vector<Ref<SolidRenderer>> flashingMeshes;
    Ref<Material> flashMaterial;
    std::unordered_map<Ref<SolidRenderer>, std::vector<Ref<Material>>> originalMaterials;

    bool TakeDamage(int damage) override;
    using Base::Flash;
    void Flash(int flashesLeft) override;
    bool ShouldFlash() override { return true; }
    void FlashEnd3d();

    // ---- Turning to the player. ----

    /// The part of the body that turns its lower side to the player. Marks on the ground are turned like it.
    Ref<Object> facePlayerTransform;
    Quaternion targetRotation;
    bool facePlayer = false;
    float facePlayerSpeed = 0.01f;
    float facePlayerTime = 0;

    void FacePlayer();

    // ---- The charge. ----

    Vector3 chargeDirection;
    bool isCharging = false;
    /// The force that drives the charge.
    float chargeSpeed = 20;
    float maxChargeTime = 3;
    Vector3 startChargePosition;
    float targetChargeDistance = 0;
    float chargeDistanceOffset = -1;
    Ref<EnemyAttackArea> chargeAttackArea;
    float chargeWarmupTime = 1;
    std::vector<Ref<ParticleSystem>> chargeParticles;

    void ChargeAttack();
    void EndCharge();

    // ---- A hand that was hit smashes. ----

    float fistSmashHeight = 8;
    float fistSmashTime = 0.6f;
    Ref<AbyssalBossHand> triggeredHandAttack;
    Ref<Object> handShadowPrefab;
    Ref<Object> handSmashGroundPrefab;
    Ref<AudioClip> handSmashSound;

    void SmashAttack();
    void TriggerHandSmash(Ref<AbyssalBossHand> aHand) { triggeredHandAttack = aHand; }

    // ---- The face smashes. ----

    float faceSmashTime = 0.4f;
    float firstFaceSmashTime = 0.78f;
    Ref<EnemyAttackArea> faceSmashAttackArea;
    Ref<ParticleSystem> faceSmashParticle;
    Ref<AudioClip> faceSmashSound;
    /// Cracks left by the present attack. The second takes the place of the first, and there is no third.
    int currentFaceSmashGroundObjectState = 0;
    Ref<Object> faceSmashGroundPre1Prefab;
    Ref<Object> faceSmashGroundPrefab;
    Ref<Object> currentFaceSmashPrefab;
    Ref<Object> faceSmashGroundPrefabPoint;

    void FaceSmashAttack();
    /// The clip calls it whenever the face hits the ground.
    void FaceSmashHit();

    // ---- Spikes from its side. ----

    Ref<Object> spikePrefab;
    std::vector<Ref<AbyssalSpike>> spikes;
    Ref<PlayerAreaCheck> leftSideSpikeArea;
    Ref<PlayerAreaCheck> rightSideSpikeArea;
    std::vector<Ref<AbyssalTorsoEye>> leftSideSpikePoints;
    std::vector<Ref<AbyssalTorsoEye>> rightSideSpikePoints;
    float spikeTelegraphTime = 1;
    /// Heard as the eyes come out.
    Ref<AudioClip> spikeTelegraphSound;
    float spikeRepeatTime = 0.25f;

    void SpikeAttack();

    // ---- Hands that reach far. ----

    Ref<Object> longRangeHandPrefab;
    std::vector<Ref<AbyssalLongRangeHand>> hands;
    int numberOfLongRangeHands = 8;
    float longRangeHandTelegraphTime = 0.5f;
    float longRangeHandRate = 0.5f;
    float longRangeHandCooldownTime = 5;
    Ref<Object> longRangeHandSpawnPoint;

    void LongRangeHandAttack();

    // ---- The jump away. ----

    bool isJumpingAway = false;
    Vector3 jumpAwayPosition;
    Vector3 jumpAwayRefSpeed;
    /// The boss jumps to the first of these that is far enough from the player.
    std::vector<Ref<Object>> jumpAwayPoints;

    void JumpAway() { JumpAway(GetJumpAwayPosition()); }
    void JumpAway(const Vector3& jumpPosition);
    Vector3 GetJumpAwayPosition() const;
    // The jump's clip calls these.
    void AnimJumpStart();
    void AnimJumpLand();
    void AnimJumpEnd();

    // ---- Dark mode: who has beaten every Id finds it harder. ----

    bool isDarkMode = false;
    bool setDarkModeOnce = true;
    Ref<Object> darkModeRoot;
    Ref<Material> darkModeMaterial;
    Ref<Material> darkModeEyeMaterial;
    float darkModeSpeedFactor = 1.25f;
    float darkModeIntroSpeedFactor = 1.1f;
    float darkModeCooldownFactor = 1.25f;
    int darkModeDamage = 3;

    void EnterDarkMode();
    /// Makes a shadow, spike or hand that the boss has just sent out as dark and as harmful as the boss.
    void DarkifySubObject(Ref<Object> aObject);

    // ---- Its end, with friends or without. ----

    Ref<NPC> npc;
    bool killOnce = true;
    std::vector<Ref<Collider>> allColliders;
    std::vector<Ref<Object>> distantSwordParents;
    bool dropSwordsOnce = true;
    Ref<Object> groundMask;
    Ref<Object> endObjects;
    Ref<AbyssalBossDeathScene> deathScene;
    std::vector<Ref<Object>> destroyOnDeathSceneFlash;
    std::string postKillFriendsScene = "PostAbyssalBossScene";
    std::string postKillNoFriendsScene = "PostAbyssalBossNoFriendsEnd";
    Ref<AudioClip> flashSound;
    Ref<AudioClip> giantSwordImpactSound;
    Ref<AudioClip> noFriendsFinalSlashSound;

    void Kill() override;
    void SayDialog(const std::string& aDialogKey);
    void DropDistantSwords();
    void DisableLayerChangers();
    // The boss's last clip calls these, when a giant sword falls on it and at the end.
    void DeathSwordImpact();
    void DeathSwordAnimEnd();

    void FirstFrame() override;
    void Enabled() override;
    void Disabled() override;
    void Destroyed() override;
    void PhysicsStep() override;

private:
    void PrepareIntro();
    void RecordMaterials();
    void ResetFightTriggers();
    /// Removes spikes, hands and shadows that are still out.
    void DestroyWhatFlies();
    void PutDownHand();
    void DarkenAttackAreas();

    Routine Face();
    Routine Charge();
    Routine Smash(Ref<AbyssalBossHand> hand);
    Routine SmashFace();
    Routine ShootSpikes(bool isLeft);
    Routine ReachFar();
    Routine Die(bool isAlone);
    Routine EndAlone();
    Routine EndWithFriends();
    Routine LeaveForRescue();

    Routine chargeRoutine;
    Routine faceRoutine;
    Ref<Object> handShadow;
};
