/*
 * Steers the base's hunt by a tag that changes during play. The first frame sets it to the prey's,
 * Notice picks the nearest object that has it, and touching prey destroys that prey. If any was
 * eaten, the next disabling switches tag, ranges and jump speed over to the player.
 */
#include "game/enemies/creatures/TutorialJumpingEnemy.h"

#include <algorithm>

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "engine/physics/Collider.h"

void TutorialJumpingEnemy::FirstFrame() {
    // Set before the base's first frame, so that the base already finds the prey's tag there.
    targetTag = TARGET_NAME;
    Base::FirstFrame();
}

Ref<Object> TutorialJumpingEnemy::FindNearestTarget() const {
    const std::vector<Ref<Object>> all = Object::FindAllByTag(targetTag);
    const auto distance = [this](const Ref<Object>& each) { return Distance(Position(), each->Position()); };
    // With distances 5, 2 and 2 the first of the two nearest wins; an empty list yields the end,
    // hence null.
    const auto nearest = std::ranges::min_element(all, {}, distance);
    return nearest == all.end() ? nullptr : *nearest;
}

void TutorialJumpingEnemy::Notice() {
    // If nothing has the tag, both targets stay as they were.
    if (const Ref<Object> found = FindNearestTarget()) player = desiredTarget = found;
    Base::Notice();
}

void TutorialJumpingEnemy::TriggerStay(Ref<Collider> other) {
    // Compares with the prey's name and not with targetTag, so touching the player doesn't destroy
    // him after the switch.
    if (!other->object->HasTag(TARGET_NAME)) return;
    if (anim) anim->SetTrigger("eatSquirrel");
    other->object->Destroy();
    ateSquirrel = true;
}

void TutorialJumpingEnemy::Disabled() {
    Base::Disabled();
    // A toad that has eaten nothing keeps hunting prey when it comes back.
    if (!ateSquirrel) return;
    targetTag = "Player";
    noticeRange = defaultNoticeRange;
    forgetRange = defaultForgetRange;
    jumpSpeed = defaultJumpSpeed;
}

REGISTER_COMPONENT(TutorialJumpingEnemy, FIELDS(defaultNoticeRange, defaultForgetRange, defaultJumpSpeed))
