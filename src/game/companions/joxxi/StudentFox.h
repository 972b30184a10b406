#pragma once

#include "game/characters/npc/Companion.h"

class Sprite;
class SwapSprites;

/// Joxxi, who keeps behind the others, and whose picture tells how she feels about it.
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
    /// With which she turns to the player.
    std::string currentFollowExpression;

    void SetWorryMode(float duration) override;
    void ClearPanicAndWorry();

    // ---- Dodging. Either list may be empty. ----

    std::vector<Ref<Sprite>> dodgeSprites;
    Ref<Sprite> currentDodgeSprite;
    std::vector<std::string> dodgeDialogKeys;

    // ---- Jumping after the player, which she does only once she is used to heights. ----

    bool canJumpWithPlayer = false;
    /// Otherwise the story decides each time.
    bool checkJumpWithPlayer = true;
    /// A scene's veto.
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
    /// She has been drawn beside her place: now it's there.
    void MoveToSpriteLocation();

    // ---- Talking. ----

    int maxRandomDistressNoises = 4;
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
    /// The others go first.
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
