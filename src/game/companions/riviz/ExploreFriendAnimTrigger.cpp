/*
 * Hands the offset that a clip has given the animator's object over to the character above it.
 */
#include "game/companions/riviz/ExploreFriendAnimTrigger.h"

#include "engine/data/Register.h"
#include "game/companions/riviz/ExploreFriend.h"

void ExploreFriendAnimTrigger::Created() {
    Base::Created();
    exploreFriend = object->GetAbove<ExploreFriend>();
}

void ExploreFriendAnimTrigger::MoveToAnimLocation() {
    exploreFriend->SetPosition(exploreFriend->Position() + object->LocalPosition());
    // Without this reset the offset would count twice: moved from 5 to 7, she would still be drawn
    // 2 further on.
    object->SetLocalPosition({});
}

REGISTER_COMPONENT(ExploreFriendAnimTrigger, OPERATIONS(MoveToAnimLocation))
