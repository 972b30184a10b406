#pragma once

#include "engine/data/Record.h"
#include "game/characters/npc/Companion.h"

class AudioClip;
class FadeSprites;
class Hittable;
class Item;
class Sprite;
class SpriteRenderer;

/// Riviz, the explorer. As a companion she fights from afar, if she has her slingshot; what she says comes from her scenes.
class ExploreFriend : public Companion {
    COMPONENT(ExploreFriend, Companion)
public:
    struct SpawnPropObject {
        RECORD(SpawnPropObject)
        Ref<Object> gameObject;
        /// From where she stands.
        Vector3 spawnPos{0, -0.5f, 0};
        Vector3 force;
        // Below 0 it doesn't bounce.
        float bouncyForce = 0;
        float bouncyHeight = 0;
    };

    // ---- Fighting. ----

    /// When the player is further away than this, she leaves the fight and comes after him.
    float followPlayerOverrideDistance = 9;
    float enemyNoticeDistance = 8;
    bool isInCombat = false;
    Ref<Hittable> currentTarget;
    /// She keeps between these two from her target.
    float enemyShootMinDistance = 4;
    float enemyShootMaxDistance = 8;
    bool isAttacking = false;
    bool hasSpawnedProjectile = false;
    /// The save is to be asked again whether she has one.
    bool checkHasSlingshot = true;
    bool hasSlingshot = true;
    float slingshotCooldownTime = 4;
    TimedState isSlingshotCooldown;
    /// How far her aim strays, for an aim of length 1.
    float slingshotAccuracyLoss = 0.08f;
    /// Knocked out: she neither follows, fights nor talks until she is rescued.
    bool isKod = false;
    /// After so many seconds she comes round by herself.
    float koTime = 9;
    /// There while she lies: the player uses it to help her up.
    Ref<Object> helpUp;
    Ref<Hittable> lastCachedTarget;
    Ref<Collider> cachedTargetCollider;
    Ref<Object> slingshotProjectilePrefab;
    float timeSinceLastNotice = 0;

    // ---- Looks. ----

    // Seconds between two bites, and two kicks with her feet.
    float minBiteTime = 5;
    float maxBiteTime = 20;
    float minFootTime = 2;
    float maxFootTime = 25;
    bool idleExpressionOnLoosePlayer = true;
    Ref<Sprite> holdItem;
    Ref<Sprite> slingshotHoldItem;
    Ref<SpriteRenderer> holdItemRenderer;
    Ref<FadeSprites> circularRayFade;
    Ref<AudioClip> holdItemSound;
    std::vector<SpawnPropObject> spawnProps;
    Vector3 lastPos;
    bool wasFastRunning = false;
    // Units a second.
    float runStartThreshold = 6.25f;
    float runStopThreshold = 5;

    // ---- Sandwiches. ----

    /// Where she is, if that matters to what she says when she is given a sandwich: "beforeId" is before the final fight.
    std::string sandwichContext;
    /// She has handed a sandwich back, because she wants to see the player eat it.
    bool eachSandwichInFrontOfScene = false;

    bool CanDoPartnerLogic() const { return Base::CanDoPartnerLogic() && !isAttacking && !isKod; }
    bool HasSlingshot();
    void SetHasSlingshot(bool enable);
    static bool IsLostInWoods();
    static void SetLostInWoods(bool isLost);

    void JumpDown(bool examineLedge, bool quickLand, bool landVictory, bool landVictoryHurt, bool landQuickHurt);
    /// She is up again.
    void RescueNpc();
    /// The player has helped her, and hears about it.
    void HelpUp();
    /// The player has eaten a sandwich beside her. Returns whether she had been waiting for that.
    bool EatSandwichInFrontOfScene();
    void EnableEatSandwichScene() { eachSandwichInFrontOfScene = true; }

    // For her clips.
    void SpawnSlingshotProjectile();
    void SignalAttackEnd() { isAttacking = false; }
    void ShowItemRays();
    void PlayItemGetSound();
    void HideItem();
    void SpawnProp(int prop);

    void Created() override;
    void Frame() override;
    void Enabled() override;
    void Disabled() override;
    Ref<Animator> GetNpcAnimator() override;
    void OnInteract() override;
    void AddTextBubble(const std::string& fullDialogKey) override;
    bool CanGiveAnyItem() override { return true; }
    bool CanGiveItem(Ref<Item> item) override;
    void OnGiveItem(Ref<Item> item) override;
    std::string GetCharacterName() override { return "ExploreFriend"; }
    void InitializeVariables() override { SetCharacterInt("FirstTimeMeet", 1); }
    void PerformCustomAction(const std::string& anAction) override;
    using Companion::NavigatePath;
    void NavigatePath(Ref<WaypointNodePath> aPath, bool walkThenRun) override;
    bool DisableColliderOnFollow() override { return Base::DisableColliderOnFollow() && !isInCombat; }
    bool ShouldFollowThroughWarp() override { return isAgencyEnabled && isPartner; }
    void OnFollowerPostWarp(const Vector3& oldPosition) override;
    void OnNoticePlayer() override;
    void OnLoosePlayer() override;
    void JumpDown(bool quickLand) override;
    void OnPlayerJumpDown(bool quickLand) override;
    void HittableOnKill() override;
    void StopCombat() override;
    void RidePlayer(bool enable) override;

protected:
    /// Following or fighting, as long as she may.
    void DoPartnerLogic();
    void OnAgencyChange() override;

private:
    Routine FidgetNowAndThen(std::string trigger, float least, float most);
    Routine comesRound;
    Routine bites;
    Routine kicks;

    bool CombatTargetAvailable() const { return currentTarget || ChooseCombatTarget(); }
    Ref<Hittable> ChooseCombatTarget() const;
    void DoCombatLogic();
    void AttackTarget();
    Vector3 GetAimPoint();
    void UpdateRunning();
    void HoldUp(Ref<Sprite> item);
    void TakeSlingshotBack();
    void EatSandwich(int before);
    void LieDown(bool lies);
};
