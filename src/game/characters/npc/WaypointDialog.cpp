/*
 * Moves a character node by node along a path and lets him wait for a player whom he leads.
 * NavigatePath works out the nodes; Frame then finishes the next one when he is near, draws
 * moveTarget on, checks on the player and moves him. currentNodeSeuqence stays whole to tell who
 * is ahead, while remainingNodeSequence shrinks. Short walks share one timer and one
 * postWalkAction, so a new walk replaces the last. When no node is left, a looping path starts
 * again, and another is walked out and ended by StopWaypointing.
 */
#include "game/characters/npc/WaypointDialog.h"

#include <algorithm>

#include "engine/animation/Animator.h"
#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/maths/Maths.h"
#include "game/characters/paths/WaypointLogic.h"
#include "game/characters/paths/WaypointNode.h"
#include "game/characters/paths/WaypointNodePath.h"
#include "game/characters/paths/WaypointNodeSet.h"
#include "game/core/player/Player.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/world/ways/Warp.h"

/// Rooms lie that far off the map. Whoever is in one has been left behind, not gone ahead.
static constexpr float ROOMS_DISTANCE = 100;

void WaypointDialog::FirstFrame() {
    Base::FirstFrame();
    if (currentPath) NavigatePath(currentPath);
}

// ---- Paths. ----

void WaypointDialog::NavigatePath(Ref<WaypointNodePath> aPath, bool walkThenRun) {
    // Set first, since GetClosestNode() searches currentPath.
    currentPath = aPath;
    startNode = aPath->startNode ? aPath->startNode : GetClosestNode();
    currentNodeSeuqence = WaypointLogic::GetBestPath(aPath->nodeSet, startNode, aPath->destination);
    remainingNodeSequence = currentNodeSeuqence;
    if (startNode) {
        moveTarget = startNode->Position();
        SetMovementAnimValuesTowards(moveTarget);
    }
    isWaypointing = true;
    waitingOnPlayer = false;
    if (!walkToRun) {
        // The end of the last path's walk isn't this one's.
        postWalkAction = {};
        walkToStop = walkingBriefly = walking = false;
    }

    const Listener<Ref<WaypointNode>, Ref<WaypointDialog>> reached(this, &WaypointDialog::RemoveNodeFor);
    for (const Ref<WaypointNode>& node : currentNodeSeuqence) {
        // Taken off before it is put on, so a node that still has him from an earlier round
        // doesn't tell him twice.
        node->UnregisterWaypointNode(reached);
        node->RegisterPathfindingNode(reached);
    }
    // A loop comes here with walkThenRun false: he keeps his pace, and the first node isn't asked
    // for its logic.
    if (walkThenRun && !remainingNodeSequence.empty()) {
        isMovingAlongPath = remainingNodeSequence.front()->DoCustomNodeLogic(this);
        if (isMovingAlongPath) WalkThenRun();
    }
    if (aPath->disableInteractOnStart) canInteract = false;
}

void WaypointDialog::Frame() {
    Base::Frame();
    if (!isWaypointing) return;
    // A trail behind someone who moves loses its oldest ones.
    std::erase_if(remainingNodeSequence, [](const Ref<WaypointNode>& node) { return !node; });

    if (!remainingNodeSequence.empty()) {
        const Ref<WaypointNode> next = remainingNodeSequence.front();
        // With a leniency of 0.2 the node counts as reached within 0.3. It may still refuse
        // through FinishNodeWhenReached, and then stays the next one.
        if (DistanceToNode(next) < next->leniency + 0.1f && next->FinishNodeWhenReached()) FinishWaypointingNode();
    }
    if (!remainingNodeSequence.empty()) {
        UpdateMoveTarget();
        CheckIfWaitForPlayer();
    } else if (currentPath && currentPath->loop) {
        NavigatePath(currentPath, false);
    } else {
        // Asked again in the frames of the walk-out, but walkToStop lets just the first call start
        // it.
        WalkThenStop(true);
        moveTarget = {};
    }
    DoWalkLogic();
    if (!isMovingAlongPath) return;
    // With the default multiplier a moveSpeed of 4 becomes 2.2 during a short walk.
    currentMoveSpeed = moveSpeed * (walking ? walkMovementMultiplier : 1);
    if (moveTarget.SquaredLength() >= 1e-10f) MoveTowards(moveTarget);
}

void WaypointDialog::FinishWaypointingNode() {
    if (remainingNodeSequence.empty()) return;
    const Ref<WaypointNode> node = remainingNodeSequence.front();
    if (node->floorChangeTo >= 0) ChangeLayer(node->floorChangeTo);
    if (node->playerWaitMode == WaypointNode::PlayerWaitMode::WaitForPlayer) shouldWaitForPlayer = true;
    if (node->playerWaitMode == WaypointNode::PlayerWaitMode::DontWaitForPlayer) SetShouldWaitForPlayer(false);
    // Removed before the next node is asked, so that a node which finishes itself inside
    // DoCustomNodeLogic finds itself in front.
    RemoveNode(node);
    if (remainingNodeSequence.empty()) return;

    const Ref<WaypointNode> next = remainingNodeSequence.front();
    const bool goesOn = next->DoCustomNodeLogic(this);
    // A node that was finished at once has already asked the one behind it.
    if (remainingNodeSequence.empty() || remainingNodeSequence.front() == next) isMovingAlongPath = goesOn;
}

void WaypointDialog::FinishNodeIfNext(Ref<WaypointNode> aNode) {
    // A late call for a node that he has already passed must not finish the one he is walking to
    // now.
    if (!remainingNodeSequence.empty() && remainingNodeSequence.front() == aNode) FinishWaypointingNode();
}

void WaypointDialog::RemoveNode(Ref<WaypointNode> aNode) {
    aNode->UnregisterWaypointNode({this, &WaypointDialog::RemoveNodeFor});
    const auto found = std::find(remainingNodeSequence.begin(), remainingNodeSequence.end(), aNode);
    if (found != remainingNodeSequence.end()) remainingNodeSequence.erase(found);
    // Behind a warp the next node may lie far away. The target jumps there at once instead of
    // gliding across the map.
    if (aNode.As<Warp>() && !remainingNodeSequence.empty()) moveTarget = remainingNodeSequence.front()->Position();
}

void WaypointDialog::RemoveNodeFor(Ref<WaypointNode> aNode, Ref<WaypointDialog> aNpc) {
    // A node reports whoever reaches it. Somebody else's arrival leaves this one's path alone.
    if (aNpc == Ref<WaypointDialog>(this)) RemoveNode(aNode);
}

void WaypointDialog::UpdateMoveTarget() {
    const Vector3 node = remainingNodeSequence.front()->Position();
    // The target glides from node to node, and he cuts the corner by following it. Within 0.05 it
    // is set right on the node.
    if (Distance(moveTarget, node) > 0.05f) {
        moveTarget = Smooth(moveTarget, node, pathSmoothRefVelocity, pathCornerSmoothing, moveSpeed + pathSmoothSpeed, Clock::FrameTime());
    } else {
        moveTarget = node;
    }
}

void WaypointDialog::StopWaypointing() {
    // While isWaypointing is still set, or isMovingAlongPath would stay true. It stands before the
    // check so that one who walks no path is halted too.
    StopMoving();
    if (!isWaypointing) return;
    // Held here, as the hook and the event below may give him another currentPath.
    const Ref<WaypointNodePath> path = currentPath;
    if (path && !path->endAnimationTrigger.empty()) {
        if (path->useTriggerAsAnimState) {
            if (GetNpcAnimator()) GetNpcAnimator()->CrossFade(path->endAnimationTrigger);
        } else {
            SetAnimTrigger(path->endAnimationTrigger);
        }
    }
    if (path && path->faceDirectionOnEnd) FaceDirection(path->endFaceDirection);
    OnPathComplete(path);
    if (path && path->enableInteractOnEnd) canInteract = true;
    onPathFinishEvent.Raise();
    isWaypointing = false;
    if (path && path->destroyOnPathEnd) object->Destroy();
}

void WaypointDialog::PauseWaypointing() {
    // Cleared before StopMoving, which therefore leaves isMovingAlongPath as it was. The path and
    // its remaining nodes are kept for ResumeWaypointing.
    isWaypointing = false;
    StopMoving();
}

void WaypointDialog::ResumeWaypointing() {
    if (currentPath) isWaypointing = isMovingAlongPath = true;
}

void WaypointDialog::StopMoving() {
    if (isWaypointing) isMovingAlongPath = false;
    Base::StopMoving();
}

Ref<WaypointNode> WaypointDialog::GetClosestNode(Ref<WaypointNodePath> aPath, const Vector3& aPoint) {
    Ref<WaypointNode> closest;
    float distance = Infinity;
    for (const Ref<WaypointNode>& node : aPath->nodeSet->GetNodes()) {
        const float toNode = Distance(node->Position(), aPoint);
        // Of nodes equally near the first is kept. Without nodes the result is unset.
        if (toNode >= distance) continue;
        closest = node;
        distance = toNode;
    }
    return closest;
}

float WaypointDialog::DistanceToNode(Ref<WaypointNode> aNode) const { return aNode ? Distance(Position(), aNode->Position()) : 0; }

float WaypointDialog::DistanceToNextNode() const { return remainingNodeSequence.empty() ? 0 : DistanceToNode(remainingNodeSequence.front()); }

// ---- Leading the player. ----

bool WaypointDialog::IsLeadingPlayer() const { return currentPath && currentPath->leadPlayer; }

void WaypointDialog::SetShouldWaitForPlayer(bool shouldWait) {
    shouldWaitForPlayer = shouldWait;
    // Told not to wait while he is waiting, he sets off now and not at a later check.
    if (waitingOnPlayer && !shouldWait) LeadOn();
}

void WaypointDialog::LeadOn() {
    waitingOnPlayer = false;
    OnResumeLeadPlayer();
    WalkThenRun();
}

void WaypointDialog::CheckIfWaitForPlayer() {
    if (!shouldWaitForPlayer) return;
    if (waitingOnPlayer) {
        // Who leads on before he can be seen is followed by nobody.
        const bool isSeen = SceneCamera::IsPointInCamera(Position(), 0.1f);
        // The two distances differ so that he doesn't stop and start on the spot: with the player
        // 6.5 behind, one who walks goes on and one who waits keeps waiting. Unseen, he passes 0,
        // which no distance is below, so the order along the path decides alone.
        if (!IsPlayerTooFarBehind(isSeen ? LEAD_RESUME_DISTANCE : 0)) LeadOn();
    } else if (IsPlayerTooFarBehind(LEAD_WAIT_DISTANCE)) {
        WalkThenStop(false);
        OnWaitForPlayer();
        waitingOnPlayer = true;
    }
}

bool WaypointDialog::IsPlayerTooFarBehind(float distance) {
    if (!IsLeadingPlayer() || !ScenePlayer::player) return false;
    const Vector3 player = ScenePlayer::player->Position();
    if (Distance(Vector2(player), Vector2(Position())) < distance) return false;

    const Ref<WaypointNode> his = GetClosestNode(currentPath, player);
    if (Distance(player, his->Position()) > ROOMS_DISTANCE) return true;
    const Ref<WaypointNode> mine = GetClosestNode();
    // Sharing a nearest node, they are compared by distance. With the next node 10 ahead of him, a
    // player 8 behind is 18 from it: 10 > 8 and 10 < 18, so he is behind. A player 8 ahead is 2
    // from it and isn't. With no node left toNext is 0, the first test fails, and front() isn't
    // reached.
    if (his == mine) {
        const float toNext = DistanceToNextNode();
        return toNext > Distance(player, Position()) && toNext < Distance(player, remainingNodeSequence.front()->Position());
    }
    const auto place = [this](const Ref<WaypointNode>& node) {
        const auto found = std::find(currentNodeSeuqence.begin(), currentNodeSeuqence.end(), node);
        // A node off the chosen route gets -1 and so counts as before its first node.
        return found == currentNodeSeuqence.end() ? -1 : found - currentNodeSeuqence.begin();
    };
    return place(his) < place(mine);
}

// ---- Short slow walks, at the start and before a stop. ----

void WaypointDialog::StartWalkingBriefly(float distance) {
    // Distance and time are both measured from here. DoWalkLogic ends the walk at whichever limit
    // comes first.
    walkingBriefly = isMovingAlongPath = walking = true;
    walkStartPoint = Position();
    currentWalkDistance = distance;
    currentWalkTime = Clock::Time();
}

void WaypointDialog::WalkThenRun() {
    if (walkToRun) return;
    // Setting off cancels a stop that is still being walked out, as its postWalkAction is replaced
    // below.
    walkToStop = false;
    walkToRun = true;
    StartWalkingBriefly(walkStartDiastance);
    postWalkAction = {this, [this] { walkToRun = walking = false; }};
}

void WaypointDialog::WalkThenStop(bool endPath) {
    // A stop already begun keeps its own endPath; this call's is ignored.
    if (walkToStop) return;
    walkToStop = true;
    walkToRun = false;
    StartWalkingBriefly(walkStopDistance);
    postWalkAction = {this, [this, endPath] {
                          walkToStop = isMovingAlongPath = false;
                          StopMoving();
                          if (endPath) StopWaypointing();
                      }};
}

void WaypointDialog::DoWalkLogic() {
    const bool isFarEnough = walkingBriefly && Distance(Position(), walkStartPoint) > currentWalkDistance;
    // Called in every frame once the time is over, not just once: a path node may set him walking again while he still has to
    // wait for the player.
    if (!isFarEnough && Clock::Time() - currentWalkTime <= walkStopTime) return;
    walkingBriefly = false;
    // Copied, since the action may begin another walk or path and overwrite postWalkAction while
    // it runs.
    const Listener<> action = postWalkAction;
    action();
}

REGISTER_COMPONENT(WaypointDialog,
                   FIELDS(pathCornerSmoothing, currentPath, walkMovementMultiplier, walkStartDiastance, walkStopDistance, walkStopTime, shouldWaitForPlayer,
                          pathSmoothSpeed, onPathFinishEvent),
                   OPERATIONS(StopWaypointing, PauseWaypointing, ResumeWaypointing, SetShouldWaitForPlayer),
                   OPERATION_TAKING(NavigatePath, Ref<WaypointNodePath>))
