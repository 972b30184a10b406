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
    /// Off while he follows.
    Ref<Collider> myCollider;
    Ref<Object> followTarget;
    /// Seconds for each unit to the warp that the player took.
    float warpFollowTimeMultiplier = 0.25f;
    float maxWarpFollowTime = 3;
    Routine followThroughWarpCoroutine;
    Ref<Warp> followTargetWarp;
    /// He has come near and stands.
    bool nearPlayer = false;
    /// So many points back on the player's trail.
    int trailPosition = 5;
    /// Further back still, the floor is looked up.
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
    /// He has come out after the player; tells where he was before.
    virtual void OnFollowerPostWarp(const Vector3&) {}
    /// The lowest goes first.
    virtual int GetFollowPriority() { return 0; }
    /// He rides on the player.
    virtual void AttachToPlayer(const Vector3& offset);
    /// Both points are seen from the player.
    virtual void GetOffPlayer(const Vector3& startPoint, const Vector3& endPoint);
    void FollowClose(bool enable);
    /// 0 walks right behind the player, 1 behind that one.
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
    Vector3 GetClosestVisiblePoint();
    bool CanSee(const Vector3& point) const;
    Routine WaitAndWarp();
    void UpdateGettingOff();
};
