/*
 * Keeps a "shock" flag on the puffs' animators, raised for a whole neighbourhood by a hit, for one
 * puff when it deals damage, and lowered in Disabled; a second component picks a random height and
 * fits the parallax to it.
 */
#include "game/enemies/creatures/ForegroundPuff.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "engine/physics/Physics.h"
#include "game/core/camera/FollowPlayer.h"
#include "game/core/tools/RandomTools.h"

void ForegroundPuff::FirstFrame() {
    Base::FirstFrame();
    triggerEnemyTrackOnNotice = triggerEnemyHitEvent = triggerEnemyTouchEvent = false;
}

Ref<Animator> ForegroundPuff::GetOwnAnimator() {
    if (!anim) anim = Get<Animator>();
    return anim;
}

void ForegroundPuff::SetShock() {
    if (GetOwnAnimator()) anim->SetBool("shock", true);
}

void ForegroundPuff::Disabled() {
    Base::Disabled();
    if (GetOwnAnimator()) anim->SetBool("shock", false);
}

bool ForegroundPuff::TakeDamage(int damage) {
    // The circle is centred on the struck puff, so its own collider can be among those found, and
    // then it flinches too.
    for (const Ref<Collider>& each : Physics::OverlapCircle(Position(), shockRange)) {
        if (const Ref<ForegroundPuff> puff = each->Get<ForegroundPuff>()) puff->SetShock();
    }
    return Base::TakeDamage(damage);
}

void ForegroundPuff::OnDealDamage() {
    if (GetOwnAnimator()) anim->SetTrigger("bump");
    SetShock();
}

void ForegroundPuffBodyHeight::FirstFrame() {
    const float height = RandomTools::RandomFloat(yMin, yMax);
    const Vector3 place = object->LocalPosition();
    object->SetLocalPosition({place.x, height, place.z});
    // parallaxMax belongs to yMin: a height of 1 gives 0.97, 1.05 gives 0.95 and 1.1 gives 0.93.
    // yMin and yMax must differ, as their difference is the divisor.
    if (const Ref<FollowPlayer> follow = Get<FollowPlayer>()) follow->paralax = Blend(parallaxMax, parallaxMin, (height - yMin) / (yMax - yMin));
}

REGISTER_COMPONENT(ForegroundPuff, FIELDS(shockRange), OPERATIONS(SetShock))
REGISTER_COMPONENT(ForegroundPuffBodyHeight, FIELDS(yMin, yMax, parallaxMin, parallaxMax))
