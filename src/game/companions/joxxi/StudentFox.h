#pragma once

#include "game/characters/npc/Companion.h"

class Sprite;
class SwapSprites;

/// Joxxi, the fox. As a companion she keeps behind the others and dodges instead of fighting, and her picture shows her mood.
class StudentFox : public Companion {
    COMPONENT(StudentFox, Companion)
public:
    enum class FollowState { Idle, Walk, Run, Dodge, Init };

    // ---- Following. ----

    // Units a second.
    float runStartThreshold = 5;
    float runStopThreshold = 4;
    float panicRunThreshold = 8;
    /// Of her animator, for each unit a second.
    float animSpeedFactor = 1;
    FollowState followState = FollowState::Init;
    Vector3 lastPos;
    bool wasRunning = false;
    bool wasPanicRunning = false;
    /// She has turned to the player since she last stopped.
    bool followFacing = false;

    /// From now on she goes where the player goes.
    void BecomePartner();

    // ---- Moods. Panic while she runs or enemies are near, worry for a while afterwards. ----

    float enemyNoticeDistance = 8;
    bool wasEnemiesNearby = false;
    bool isPanicking = false;
    TimedState isWorrying;
    /// Unset: the first below her.
    Ref<SwapSprites> followSpriteSwap;
    /// The palette's suffix; empty for her own looks.
    std::string currentFollowSpriteState;
    /// Her face when she turns to the player.
    std::string currentFollowExpression;

    void SetWorryMode(float duration) override;
    void ClearPanicAndWorry();

    // ---- Dodging. Either list may be empty. ----

    std::vector<Ref<Sprite>> dodgeSprites;
    Ref<Sprite> currentDodgeSprite;
    std::vector<std::string> dodgeDialogKeys;

    // ---- Jumping after the player, which she does only once she is used to heights. ----

    bool canJumpWithPlayer = false;
    /// At each jump the story decides anew: she dares to from her election on.
    bool checkJumpWithPlayer = true;
    /// A scene may forbid it by this.
    bool manualCanJumpWithPlayer = true;
    int maxLandDialogKey = 2;
    int maxJumpDialogKey = 3;

    void SetCanJumpWithPlayer(bool enable);
    void OverrideShouldJumpWithPlayer(bool enable) { manualCanJumpWithPlayer = enable; }
    /// From high up: she needs a moment afterwards.
    void JumpDownLong();
    void SayPlayerJumpDownDialog();
    void SayPlayerLandDialog();

    // ---- Riding on the player. Her animations call these. ----

    /// The part of the way that she makes in a second.
    float diveAtPlayerSpeed = 2;
    bool diveTowardPlayer = false;

    void DiveTowardsPlayer() { diveTowardPlayer = true; }
    void ReachPlayer();
    /// An animation has moved only her picture: now she is put where that is.
    void MoveToSpriteLocation();

    // ---- Talking. ----

    int maxRandomDistressNoises = 4;
    // For these times some of her points have variants, "_postgame" and "_mayor".
    bool isPostgame = false;
    bool isMayor = false;

    std::string GetRandomDistressNoiseKey() const;

    std::string GetCharacterName() override { return "StudentFox"; }
    void InitializeVariables() override;
    void SayDialog(const std::string& shortDialogKey) override;
    void ProcessDialogEffects(const std::string& aDialogKeyIndex) override;
    bool ShouldShowOption(const std::string& aDialogKey, int aOption) override;
    void PerformCustomAction(const std::string& anAction) override;
    using Companion::NavigatePath;
    void NavigatePath(Ref<WaypointNodePath> aPath, bool walkThenRun) override;
    bool DisableColliderOnFollow() override { return Base::DisableColliderOnFollow() && !isDodging; }
    void OnFollowerPostWarp(const Vector3& oldPosition) override;
    /// The other companions go first.
    int GetFollowPriority() override { return 999; }
    void OnDodge() override;
    void StopDodgeRoll() override;
    void JumpDown(bool quickLand) override;
    void OnPlayerJumpDown(bool quickLand) override;
    bool ShouldJumpAfterPlayer() override;
    void SetPartner(bool enable) override;
    void RidePlayer(bool enable) override;

    void FirstFrame() override;
    void Frame() override;
    void LateFrame() override;

protected:
    void OnAgencyChange() override;

private:
    void UpdateFollowAnimation();
    void ShowGait(float speed);
    void ShowMood(float speed, bool areEnemiesNearby);
    void SetFollowState(FollowState state, const char* animation);
    void SetFollowSpriteState(const std::string& aState);
    void ClearWorryMode();
    /// Where her picture stands when nothing moves it.
    Vector3 spritePlace;
    /// Her eyes are shut while her mood changes.
    TimedState isBlinking;
};
