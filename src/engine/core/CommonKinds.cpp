/*
 * Explicitly instantiates KindOf for the types that COMMON_KINDS_ hands to the macro, whose
 * variadic parameter lets a type contain commas.
 */
#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/Collider.h"

#define COMPILED_HERE_(...) template const FieldKind& KindOf<__VA_ARGS__>();
COMMON_KINDS_(COMPILED_HERE_)
