/*
 * When a minecart enters the trigger, records the pile as destroyed, damages dialogDeckPile and
 * switches on what enableOnHit holds.
 */
#include "game/story/machine/MinecartDeckPile.h"

#include "engine/data/Register.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/physics/Collider.h"
#include "game/core/entities/Hittable.h"
#include "game/save/StoryValues.h"
#include "game/world/conditions/DisableContainer.h"
#include "game/world/ways/Minecart.h"

void MinecartDeckPile::TriggerEnter(Ref<Collider> other) {
    if (!other->object->GetAbove<Minecart>()) return;
    Story::minecartDeckPileDestroyed = true;
    if (dialogDeckPile) {
        dialogDeckPile->hittable = true;
        dialogDeckPile->TakeDamage(1);
    }
    // The kill and the particles come a tenth of a second after the damage, and both references
    // are tested again by then.
    After(0.1f, [this] {
        if (dialogDeckPile) dialogDeckPile->Kill();
        if (pileExplodeParticle) pileExplodeParticle->Play();
    });
    if (enableOnHit) enableOnHit->EnableChildren();
}

REGISTER_COMPONENT(MinecartDeckPile, FIELDS(pileExplodeParticle, dialogDeckPile, enableOnHit))
