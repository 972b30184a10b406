/*
 * Asks the particle system each frame whether it is still alive; without one the object stays.
 */
#include "game/world/looks/ParticleDeleter.h"

#include "engine/data/Register.h"
#include "engine/graphics/ParticleSystem.h"

void ParticleDeleter::FirstFrame() { particleSys = Get<ParticleSystem>(); }

void ParticleDeleter::Frame() {
    if (particleSys && !particleSys->IsAlive()) object->Destroy();
}

REGISTER_COMPONENT(ParticleDeleter)
