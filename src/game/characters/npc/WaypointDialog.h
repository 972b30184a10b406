#pragma once

#include "game/characters/npc/MovingDialog.h"

class WaypointNode;
class WaypointNodePath;

/// A character who walks paths of way points, and can lead the player along them.
///
/// He starts slowly, cuts corners, does what each node asks for, and walks out slowly at the end.
class WaypointDialog : public MovingDialog {
    COMPONENT(WaypointDialog, MovingDialog)
public:
    // How far the player may fall behind one who leads him.
    static constexpr float LEAD_WAIT_DISTANCE = 7;
    static constexpr float LEAD_RESUME_DISTANCE = 6;

    /// Seconds.
    float pathCornerSmoothing = 0.3f;
    Ref<WaypointNodePath> currentPath;
    /// The nodes that he has still to reach, the next one first.
    std::vector<Ref<WaypointNode>> remainingNodeSequence;
    std::vector<Ref<WaypointNode>> currentNodeSeuqence;
    Ref<WaypointNode> startNode;
    bool isWaypointing = false;
    /// False while he is held at a node, stands or waits.
    bool isMovingAlongPath = false;
    /// The point that he walks to. It runs before him from node to node. Zero is no target.
    Vector3 moveTarget;
    Event<> onPathFinishEvent;
    float walkMovementMultiplier = 0.55f;
    bool walking = false;
    bool walkingBriefly = false;
    bool walkToStop = false;
    bool walkToRun = false;
    float walkStartDiastance = 1;
    float walkStopDistance = 2;
    /// Seconds after which a short walk ends, however far he has come.
    float walkStopTime = 3;
    float currentWalkDistance = 0;
    float currentWalkTime = 0;
    Vector3 walkStartPoint;
    Listener<> postWalkAction;
    bool shouldWaitForPlayer = true;
    bool waitingOnPlayer = false;
    float pathSmoothSpeed = 8;
    Vector3 pathSmoothRefVelocity;

    void NavigatePath(Ref<WaypointNodePath> aPath) { NavigatePath(aPath, true); }
    virtual void NavigatePath(Ref<WaypointNodePath> aPath, bool walkThenRun);
    /// Ends the path with all that belongs to its end.
    virtual void StopWaypointing();
    void PauseWaypointing();
    virtual void ResumeWaypointing();
    virtual void FinishWaypointingNode();
    virtual void OnPathComplete(Ref<WaypointNodePath>) {}
    virtual void OnWaitForPlayer() {}
    virtual void OnResumeLeadPlayer() {}
    bool IsWaypointing() const { return isWaypointing; }
    bool IsLeadingPlayer() const;
    void SetShouldWaitForPlayer(bool shouldWait);
    void FinishNodeIfNext(Ref<WaypointNode> aNode);
    Ref<WaypointNode> GetClosestNode() { return GetClosestNode(currentPath, Position()); }
    static Ref<WaypointNode> GetClosestNode(Ref<WaypointNodePath> aPath, const Vector3& aPoint);
    float DistanceToNode(Ref<WaypointNode> aNode) const;
    float DistanceToNextNode() const;
    void WalkThenRun();
    void WalkThenStop(bool endPath);

    void StopMoving() override;
    void FirstFrame() override;
    void Frame() override;

private:
    void RemoveNode(Ref<WaypointNode> aNode);
    void RemoveNodeFor(Ref<WaypointNode> aNode, Ref<WaypointDialog> aNpc);
    void UpdateMoveTarget();
    void CheckIfWaitForPlayer();
    bool IsPlayerTooFarBehind(float distance);
    void LeadOn();
    void StartWalkingBriefly(float distance);
    void DoWalkLogic();
};
