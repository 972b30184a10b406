/*
 * Drops the sword once, at the player's x kept between two bounds, when he enters.
 */
#include "game/story/endings/PostAbyssFallingSword.h"

#include <algorithm>

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "engine/physics/Collider.h"

void PostAbyssFallingSword::TriggerEnter(Ref<Collider> other) {
    if (!other->object->HasTag("Player") || !std::exchange(doOnce, false)) return;
    // The bounds may stand in either order: with 8 and 2, a player at x 10 gets the sword at 8.
    const auto [left, right] = std::minmax({leftBound->Position().x, rightBound->Position().x});
    swordMoveContainer->SetPosition({std::clamp(other->Position().x, left, right), swordMoveContainer->Position().y, 0});
    Get<Animator>()->SetTrigger("fall");
}

REGISTER_COMPONENT(PostAbyssFallingSword, FIELDS(swordMoveContainer, leftBound, rightBound))
