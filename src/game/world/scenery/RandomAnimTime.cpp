/*
 * Restarts the current state of its own object's animator at a random offset, once; without an
 * animator nothing happens.
 */
#include "game/world/scenery/RandomAnimTime.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "game/core/tools/RandomTools.h"

void RandomAnimTime::FirstFrame() {
    if (const Ref<Animator> animator = Get<Animator>()) animator->Play(animator->CurrentStatePath(), RandomTools::RandomFloat());
}

REGISTER_COMPONENT(RandomAnimTime)
