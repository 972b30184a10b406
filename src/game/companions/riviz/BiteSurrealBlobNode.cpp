/*
 * Takes Riviz off her path, moves her to `jumpToPoint` frame by frame and then tells the blob that
 * she has landed. DoCustomNodeLogic starts the leap and Frame carries it out.
 */
#include "game/companions/riviz/BiteSurrealBlobNode.h"

#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/maths/Maths.h"
#include "game/companions/riviz/ExploreFriend.h"
#include "game/enemies/creatures/SurrealBlob.h"

bool BiteSurrealBlobNode::DoCustomNodeLogic(Ref<WaypointDialog> aNpc) {
    const Ref<ExploreFriend> riviz = aNpc.As<ExploreFriend>();
    // She leaps only if her y is greater than the node's.
    if (!riviz || Position().y >= riviz->Position().y) return true;
    exploreFriend = riviz;
    riviz->StopWaypointing();
    riviz->SetAnimState("JumpToMonster1");
    movingToTarget = true;
    return false;
}

void BiteSurrealBlobNode::Frame() {
    if (!movingToTarget || !exploreFriend || !surrealBlob) return;
    const Vector3 goal = jumpToPoint->Position();
    exploreFriend->SetPosition(MoveTowards(exploreFriend->Position(), goal, jumpSpeed * Clock::FrameTime()));
    // Closer than the threshold counts as landed; the cleared flag lets that happen once a leap.
    if (Distance(exploreFriend->Position(), goal) >= jumpDistanceThreshold) return;
    movingToTarget = false;
    surrealBlob->OnExploreFriendLand();
}

REGISTER_COMPONENT(BiteSurrealBlobNode, FIELDS(jumpToPoint, surrealBlob, jumpSpeed, jumpDistanceThreshold))
