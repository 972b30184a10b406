/*
 * Swaps its sprite and stays in the scene when killed, instead of destroying its whole object.
 */
#include "game/world/things/SlashableBush.h"

#include "engine/core/Objects.h"
#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/Collider.h"
#include "game/core/entities/SpriteRendererModifyer.h"

void SlashableBush::AuthoringDefaults() {
    Base::AuthoringDefaults();
    hittable = true;
    health = 1;
}

void SlashableBush::FirstFrame() {
    Base::FirstFrame();
    // Set after the base has run, so that its setup can't undo it.
    canBlink = false;
    numberOfFlashes = 0;
    collider2D = Get<Collider>();
}

void SlashableBush::Kill() {
    // A second kill would spawn the poof and raise the event again.
    if (slashed) return;
    slashed = true;
    SpawnDeathPoof();
    Objects::Destroy(deleteOnSlash);
    if (GetSpriteRenderer()) {
        spriteRenderer->sprite = slashedSprite;
        const Ref<SpriteRendererModifyer> modifyer = spriteRenderer->Get<SpriteRendererModifyer>();
        if (makeSlashedSpriteFlat && modifyer) modifyer->orderModifyer = -999;
    }
    // Without its collider the bush no longer blocks. If the collider stays, hittable goes off
    // instead, so the stump is solid but takes no more hits.
    if (deleteCollider && collider2D) collider2D->SetEnabled(false);
    else hittable = false;
    destroyedEvent.Raise();
}

REGISTER_COMPONENT(SlashableBush, FIELDS(slashedSprite, deleteCollider, deleteOnSlash, makeSlashedSpriteFlat))
