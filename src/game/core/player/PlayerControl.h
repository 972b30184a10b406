#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Event.h"
#include "engine/core/Layers.h"
#include "game/core/entities/Claims.h"
#include "game/core/entities/Direction.h"

class Animator;
class AudioClip;
class AudioSource;
class Body;
class FaceCamera3D;
class FadeSprites;
class Item;
class NPC;
class Player;
class PlayerAnimationInteraction;
class PlayerSlash;
class SpriteRenderer;
class SpriteRendererModifyer;
class SwapSprites;

/// Moves the player's character as the player wants, and as scenes, items and enemies allow. "He" is this character everywhere below.
///
/// The sources follow the topics below: PlayerControl.cpp walks and faces, the others are named after what they do.
class PlayerControl : public Component {
    COMPONENT(PlayerControl, Component)
public:
    using Direction = ::Direction;

    /// A place where he has been, for those who follow him.
    struct PlayerTrailPoint {
        Vector3 position;
        /// -1: not known.
        int floor = -1;
    };

    // ---- Who may move him. ----

    /// Off while anybody has taken control from him.
    bool playerControlEnabled = true;
    /// Pushing the stick gives control back.
    bool canDisengage = false;
    float disengageThreshold = 0.6f;
    Event<> disengageEvent;
    /// The prop that he sits on or works at.
    Ref<PlayerAnimationInteraction> animationInteraction;
    bool animationInteractionEngaged = false;

    /// Takes control from him, which ends a roll, or gives it back. He has it again when all who took it have given it back: see Claims.
    void EnablePlayerControl(bool enable, Component* who = nullptr);
    /// Whether nobody has taken control from him, he isn't busy, and the settings are closed.
    bool PlayerControlEnabled() const;
    bool CanMove() const;
    void DisableControlFor(float seconds);
    /// Lets him lie on the ground and get up slowly. 2 is the way he wakes from nightmares.
    void WakeFromKo(int animationIndex);
    /// Whether he still lies on the ground, or is getting up.
    bool IsWaking() const { return isWaking; }
    /// For a scene in which he lies or sits until he moves: he gets control back then, and the action is called once.
    void EnableDisengage(const Listener<>& action);
    void DisableDisengage();
    void SetAnimationInteractionObject(Ref<PlayerAnimationInteraction> anInteraction) { animationInteraction = anInteraction; }
    void SetAnimationInteractionEngaged(bool engaged) { animationInteractionEngaged = engaged; }

    // ---- Walking. ----

    Ref<Body> myBody;
    Ref<Player> playerScript;
    /// Force at a fully pushed stick. How fast that makes him depends on his body's mass and drag.
    float runSpeed = 5;
    float runSpeedBoost = 2;
    /// From this speed on he runs instead of walking.
    float animationRunSpeed = 1;
    /// The stick, as of the last physics step.
    float inputX = 0;
    float inputY = 0;
    /// A scene moves him, whoever has taken control.
    bool isForceMovement = false;
    Vector3 forceMoveVector;
    bool onElevator = false;

    void SetForceMovement(const Vector3& moveVector);
    void ClearForceMovement();
    void StopCurrentMovementInput() { inputX = inputY = 0; }
    void StopPlayer();
    void ApplyForceToPlayer(Vector2 aForce);
    Vector2 GetPlayerVelocity() const;
    bool isMoving() const;
    bool isRunning() const;
    void SetOnElevator(bool elevator) { onElevator = elevator; }
    bool AreEnemiesNearby() const { return AreEnemiesNearby(10); }
    bool AreEnemiesNearby(float distance) const;

    // ---- Facing. ----

    /// Where he looks: of length 1, or zero.
    Vector3 direction{0, -1, 0};
    /// `direction` as the stick means it. The two differ in 3D areas.
    Vector3 direction2D{0, -1, 0};

    void FacePosition(const Vector3& position);
    void FaceDirection(Direction aDirection);
    Vector2 GetMovementDirection() const { return direction; }
    Vector3 GetDirectionFacing() const { return direction; }
    /// Degrees from straight up, to the left.
    float GetAngleFacing() const;
    void SetAnimDirection(float aX, float aY);

    // ---- Dodge roll. ----

    /// The push it starts with.
    float dodgeSpeed = 12;
    float dodgeDrag = 2;
    /// Seconds in which enemies and their attacks miss him.
    float dodgeInvinvibilityTime = 0.1f;
    float dodgeTime = 0.4f;
    TimedState isDodging;
    /// Nobody has forbidden it.
    bool dodgeEnabled = true;
    float originalDrag = 0;
    Ref<AudioClip> rollSoundEffect;

    bool CanDodge() const;
    void EnablePlayerDodge(bool enable, Component* who = nullptr);
    bool PlayerDodgeEnabled() const { return dodgeEnabled; }
    void DodgeRoll(const Vector3& dodgeDirection) { DodgeRoll(dodgeDirection, true, false); }
    /// `forceDodge` passes over all locks.
    void DodgeRoll(const Vector3& dodgeDirection, bool rotateFor3d, bool forceDodge);
    void StopDodgeRoll();

    // ---- Bound: an enemy holds him until he has wiggled free with the stick, or rolls. ----

    bool isBound = false;
    /// How far he has wiggled free: he is free at 1.
    float boundExitPercent = 0;
    /// The larger this is, the longer he has to wiggle.
    float boundExitMoveAmount = 18;
    /// What he loses of `boundExitPercent` in each second without wiggling.
    float boundExitLossRate = 1;
    bool boundVariableAnimSpeed = false;
    bool isNoBindCharmEquipped = false;

    void SetBound(bool enable) { SetBound(enable, false); }
    /// `force` breaks the charm's protection.
    void SetBound(bool enable, bool force);
    void StompPlayer();
    void ForceStompPlayer();
    void EquipNoBindCharm(bool equip) { isNoBindCharmEquipped = equip; }

    // ---- Slashing. ----

    float attackForwardSpeed = 1;
    /// One for each reach of the sword.
    std::vector<Ref<Object>> slashPrefabs;
    int currentSlashPrefab = 0;
    Ref<AudioClip> attackSoundEffect;
    /// The layers of what his slashes turn to by themselves.
    LayerMask targetAssitLayer;
    int attackDamage = 1;
    float slashDistance = 0.9f;
    TimedState isAttacking;
    float ATTACK_DURATION = 0.1f;
    /// He stands still for a moment after a slash. Another slash in that time goes on with the combo.
    TimedState isAttackWalkCooldown;
    float ATTACK_COOLDOWN = 0.2f;
    int slashNumber = 0;
    int maxSlashNumber = 1;
    bool isFirstSlash = true;
    float TARGET_ASSIST_MAX_ANGLE = 120;
    float ATTACK_RADIUS = 1.8f;
    float TOUCH_DIRECTION_RADIUS = 4.5f;
    float TOUCH_DIRECTION_MAX_ANGLE = 45;
    bool canDeflectProjectiles = false;

    void attack();
    bool CanAttack() const;
    /// Turns to what was tapped at; false when nothing there is in reach.
    bool FaceTouchDirectionObject(const Vector3& aTouchPosition);
    /// Whether a slash begun now sends shots back: only the first one of a combo does.
    bool CanSlashDeflect() const { return isFirstSlash && canDeflectProjectiles; }
    void RefreshCanDeflectProjectiles();
    void RefreshSlashDamage();
    void RefreshSlashPrefabIndex();
    void SetCanDeflectProjectiles(bool enable);
    // These last as long as the scene: the save doesn't know of them.
    void ForceSetCanDeflectProjectiles(bool enable) { canDeflectProjectiles = enable; }
    void ForceSetSlashDamage(int aDamage) { attackDamage = aDamage; }
    void ForceSetSlashPrefabIndex(int aIndex) { currentSlashPrefab = aIndex; }
    int GetSlashDamage() const { return attackDamage; }
    int GetSwordReach() const { return currentSlashPrefab + 1; }
    void ResetSlashNumber() { slashNumber = 0; }

    // ---- Jumping down ledges. ----

    Ref<Object> jumpDownStopPosition;
    Vector3 jumpDownStartPosition;
    bool jumpingDown = false;
    float prejumpDrag = 0;
    Ref<AudioClip> jumpDownSound;
    Ref<AudioClip> jumpDownLandSound;
    Ref<AudioClip> jumpDownFallingSound;
    Ref<Object> jumpDownLandingEffect;
    /// Units that he falls before the fall is heard.
    float fallSoundDistance = 25;
    Ref<AudioSource> fallAudioSource;
    float jumpDownTotalDistance = 0;
    /// A backdrop that falls with him.
    Ref<Object> jumpDownParallax;
    Ref<Object> jumpDownParallaxParent;
    bool quickJumpDown = false;
    Event<> jumpDownStartEvent;
    Event<> jumpDownEndEvent;
    std::string currentSpriteLayer = "Default";
    float originalShadwOffset = 0;

    /// Lets him jump down to a place. A quick jump is a short hop, without the sound of a fall.
    void JumpDown(Ref<Object> endPosition, bool quick);
    bool IsJumpingDown() const { return jumpingDown; }
    void SetJumpDownParallax(Ref<Object> aObject);

    // ---- Holding things up. ----

    Ref<AudioClip> getItemSound;
    /// What he holds in his hands.
    Ref<Object> prop;
    Ref<SpriteRenderer> propRenderer;
    TimedState holdingItem;
    Ref<Item> itemToHold;
    Routine holdUpItemCoroutine;
    /// Seconds.
    float holdUpPreDialogWait = 2;
    Event<> afterHoldItemEvent;
    Ref<FadeSprites> circularRayFade;
    bool showHeldItem = true;
    /// The sad machine that travels with him, while he holds it.
    Ref<NPC> currentSadMachine;

    /// Lets him hold up what he has found until its text has been read. `after` is called once when it is put away.
    void HoldItem(Ref<Item> anItem, const Listener<>& after = {});
    void HoldItem(Ref<Item> anItem, const Listener<>& after, const std::string& customAnim, float timeBeforeHoldUp, bool stowAutomatically = true);
    void StowItem();
    bool IsHoldingItem() const { return holdingItem; }
    void ShowHeldItem(bool enable) { showHeldItem = enable; }
    void RemoveHeldItem() { itemToHold = nullptr; }
    void PullOutSadMachine(Ref<NPC> aSadMachine);
    void PutAwaySadMachine();
    void ShowSadMachine();
    void HideSadMachine();

    // ---- How he looks. ----

    Ref<Animator> anim;
    Ref<SpriteRenderer> spriteRenderer;
    Ref<SpriteRenderer> shadowRenderer;
    Ref<Object> shadowObject;
    Ref<SpriteRendererModifyer> spriteModifyer;
    float originalSpriteModifyerValue = 0;
    /// Shows him in other colours than his own.
    Ref<SwapSprites> swapSprites;

    Ref<SpriteRenderer> GetRenderer();
    void HidePlayer(bool enable);
    void HidePlayerShadow(bool enable);
    void TriggerPlayerAnimation(const std::string& trigger);
    void ResetAnimationTrigger(const std::string& trigger);
    void SetPlayerAnimState(const std::string& state);
    void SetHeartAbsorb(bool enable);
    void EndInterationAnimation();
    void SetSpritePallette(Ref<SwapSprites> aPalette, int index);
    void ClearSpritePallette();

    // ---- Dust and steps. ----

    Ref<Object> defaultDustPrefab;
    Ref<Object> dustPrefab;
    /// Seconds.
    float dustInterval = 0.1f;
    bool dustEnabled = true;
    TimedState dustCooldown;
    std::vector<Ref<AudioClip>> walkSoundEffects;
    bool walkSoundsEnabled = true;
    /// From his place to his feet.
    Vector3 playerBaseOffset{0, -0.3f, 0};

    void SetWalkSoundsEnabled(bool enable) { walkSoundsEnabled = enable; }
    void SetDustEnabled(bool enable) { dustEnabled = enable; }
    void SetDust(Ref<Object> aDust) { dustPrefab = aDust; }
    void ResetDust() { dustPrefab = defaultDustPrefab; }

    // ---- Speed boost. ----

    float currentBoostSpeedDuration = 0;
    float lastSpeedBoostTime = 0;

    /// Makes him faster for a time, or for what is left of the last boost if that is longer.
    void BoostSpeed(float aSeconds) { BoostSpeed(aSeconds, false); }
    void BoostSpeed(float aSeconds, bool quiet);
    bool isSpeedBoosted() const { return GetRemainingSpeedBoostTime() > 0; }
    /// Less than 0 when it is over.
    float GetRemainingSpeedBoostTime() const;
    /// Lets a boost go on in the next scene.
    void SaveSpeedBoost();
    void CheckForSavedSpeedBoost();

    // ---- 3D areas: he moves around a point, and up is towards it. ----

    bool isMovement3d = false;
    Ref<Object> movementTarget3d;
    float max3dTargetDistance = 150;
    Ref<FaceCamera3D> faceCamera3d;

    void SetMovementTarget3D(Ref<Object> aTarget);
    void ClearMovementTarget3D();
    bool IsMovement3D() const { return isMovement3d && movementTarget3d; }
    /// The way that the stick means in a 3D area; anywhere else the same as the stick.
    Vector2 RotateVectorForMovementTarget(Vector2 vector) const;
    Ref<FaceCamera3D> GetFaceCamera3D();

    // ---- The trail. ----

    /// Newest first.
    std::vector<PlayerTrailPoint> trailData;
    int trailLength = 80;
    float trailSpacing = 0.3f;
    Vector3 lastPos;
    int currentFloor = 0;

    /// A point of his trail: the oldest one if there aren't so many, and where he stands if there is none.
    PlayerTrailPoint GetTrailPoint(int position) const;
    bool HasTrailPoint(int position) const { return position < static_cast<int>(trailData.size()); }
    void ClearPlayerTrail() { trailData.clear(); }
    /// Moves the trail along when a warp has moved him.
    void WarpTrailData(const Vector3& oldPlayerPosition);
    void OnFloorChange(int newFloor);

    void FirstFrame() override;
    void Frame() override;
    void LateFrame() override;
    void PhysicsStep() override;

private:
    bool initialized = false;
    void Init();
    /// Whether he jumps, wakes, or has something in his hands. What he does himself needs no claim.
    bool IsBusy() const;
    TimedState isWaking;
    Claims controlTakers{[this] { playerControlEnabled = !controlTakers; }};
    Claims dodgeTakers{[this] { dodgeEnabled = !dodgeTakers; }};

    Vector2 GetMoveVector() const;
    void Face(Vector2 way);
    void UpdateDirection(Vector2 stick);
    void ShowMovement();
    void MakeDust();
    void UpdateTrail();
    void UpdateDisengage();

    void UpdateRoll();
    TimedState isImmune;

    void UpdateBoundExit();

    void AssistAim();
    Ref<PlayerSlash> CreateSlash(int slashNum, bool canDeflect);

    void UpdateJumpDown();
    void WearJumpLayer();
    void SetJumpHeight(float height);
    void Land();
    static void FollowExactly(bool enable);

    void UpdateHeldItem();
    Routine HoldUpItem(float timeBeforeHoldUp, bool stowAutomatically);
    void PutItemAway();
    TimedState isStowing;
    TimedState areRaysFading;
    TimedState isPuttingMachineAway;

    /// Degrees by which the stick's "up" is turned to lead to the target.
    float TargetAngle3D() const;
    void KeepNearTarget3D();
};
