/*
 * Aims at a predicted point whenever the target is set, using the speed at that moment, then moves
 * along that direction each physics step.
 */
#include "game/enemies/hazards/SmartProjectile.h"

#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "game/core/tools/GameTools.h"

void SmartProjectile::SetTarget(Ref<Object> atarget) {
    target = atarget;
    if (target) SetDirection(GameTools::PredictTrajectory(object, target, speed));
}

void SmartProjectile::PhysicsStep() {
    if (direction != Vector3()) MoveBy(direction * speed * Clock::FrameTime());
}

REGISTER_COMPONENT(SmartProjectile, FIELDS(speed))
