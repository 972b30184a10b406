/*
 * Reports hits on the hand's SubHittable to the boss through TriggerHandSmash, passing itself
 * along; FirstFrame subscribes to them, and if either reference is unset, a hit does nothing here.
 */
#include "game/bosses/final/AbyssalBossHand.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/bosses/final/AbyssalBoss.h"
#include "game/core/entities/SubHittable.h"
#include "game/enemies/hazards/EnemyAttackArea.h"
#include "game/world/areas/PlayerAreaCheck.h"

void AbyssalBossHand::FirstFrame() {
    if (subHittable) subHittable->OnSubHittableHit({this, &AbyssalBossHand::OnHit});
}

void AbyssalBossHand::OnHit(Ref<SubHittable>) {
    if (abyssalBoss) abyssalBoss->TriggerHandSmash(this);
}

REGISTER_COMPONENT(AbyssalBossHand, FIELDS(abyssalBoss, subHittable, leg, attackArea, animator, collider, smashableArea))
