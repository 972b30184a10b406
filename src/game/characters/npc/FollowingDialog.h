#pragma once

#include "game/characters/npc/WaypointDialog.h"

class Warp;

/// A character who can follow the player, round corners and through warps.
///
/// He doesn't walk to the player but to places where the player has been: the newest one that he can see.
class FollowingDialog : public WaypointDialog {
    COMPONENT(FollowingDialog, WaypointDialog)
public:
    bool isFollowing = false;
    float followSpeed = 50;
    float startFollowingDistance = 5;
    float stopFollowingDistance = 3;
    float minimumFollowMoveThreshold = 0.2f;
    /// The character's own collider, off while he follows.
    Ref<Collider> myCollider;
    Ref<Object> followTarget;
    /// Seconds for each unit to the warp that the player took.
    float warpFollowTimeMultiplier = 0.25f;
    float maxWarpFollowTime = 3;
    Routine followThroughWarpCoroutine;
    Ref<Warp> followTargetWarp;
    /// The character has come near the player and stands.
    bool nearPlayer = false;
    /// How many points back on the player's trail the character follows.
    int trailPosition = 5;
    /// How many points further back the character finds the floor that he walks on.
    int roughCurrentTrailOffset = 7;
    Vector3 currentFollowVelocity;

    bool useClosePosition = false;
    int closePosition = 1;
    float closeStartFollowingDistance = 0.75f;
    float closeStopFollowingDistance = 0.25f;
    int currentTrailPosition = 5;
    float currentStartFollowingDistance = 5;
    float currentStopFollowingDistance = 3;
    bool stayOnPlayerLayer = true;

    float currentSpriteLayer = 0;
    bool getOffPlayer = false;
    Vector3 getOffPlayerOffset{-1, 0, 0};
    float getOffPlayerSpeed = 2.5f;
    float getOffStartTime = 0;

    virtual void FollowTarget();
    virtual void StopFollowing();
    virtual bool IsFollowing() { return isFollowing; }
    virtual bool DisableColliderOnFollow() { return IsFollowing(); }
    virtual bool ShouldFollowThroughWarp() { return isFollowing; }
    /// Called when he has followed the player through a warp; tells where he was before.
    virtual void OnFollowerPostWarp(const Vector3&) {}
    /// Orders the followers: the lowest goes first.
    virtual int GetFollowPriority() { return 0; }
    /// Lets the character ride on the player.
    virtual void AttachToPlayer(const Vector3& offset);
    /// Lets him get off the player. Both points are seen from the player.
    virtual void GetOffPlayer(const Vector3& startPoint, const Vector3& endPoint);
    void FollowClose(bool enable);
    /// The character's place among the followers: 0 walks right behind the player, 1 behind that one.
    void SetFollowerPosition(int aPosition);
    void SetStayOnPlayerLayer(bool enable) { stayOnPlayerLayer = enable; }
    Ref<Object> GetFollowTarget();
    void FollowThroughWarp();

    using WaypointDialog::NavigatePath;
    void NavigatePath(Ref<WaypointNodePath> aPath, bool walkThenRun) override;
    void FirstFrame() override;
    void Frame() override;
    void Disabled() override;

private:
    void UpdateFollowing();
    void EnableOwnCollider();
    float DistanceToTarget() const;
    void MoveTowardsFollowTarget();
    void StandStill();
    Vector3 GetClosestVisiblePoint();
    bool CanSee(const Vector3& point) const;
    Routine WaitAndWarp();
    void UpdateGettingOff();
};
