/*
 * Shrinks the particles once, on creation, and sets both of their limits on the screen to that
 * same size.
 */
#include "game/core/camera/ParticleScaleToRealWorld.h"

#include "engine/data/Register.h"
#include "engine/graphics/ParticleSystem.h"
#include "game/core/scene/SceneCamera.h"

void ParticleScaleToRealWorld::Created() {
    const Ref<ParticleSystem> particles = Get<ParticleSystem>();
    if (!particles) return;
    // At a `constant` of 0.05, a width of 40 halves the size, while 20 or less leaves it whole.
    const float size = particles->size.highest / std::max(SceneCamera::GetRealWorldScreenWidth() * constant, 1.0f);
    particles->size = size;
    particles->smallestOnScreen = particles->largestOnScreen = size;
}

REGISTER_COMPONENT(ParticleScaleToRealWorld, FIELDS(constant))
