/*
 * Leads triggers, contacts and being enabled on top of the player into OnEnter2D, which sorts out
 * what was touched and calls the matching Hit. Derived hazards can change either stage by
 * overriding it.
 */
#include "game/enemies/hazards/Hazard.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/characters/npc/HittableNpc.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/enemies/behaviour/Enemy.h"

void Hazard::Enabled() {
    Base::Enabled();
    // A collider that was assigned beforehand is kept.
    if (!collider) collider = Get<Collider>();
    // It may be switched on right over the player.
    const Ref<Player> player = ScenePlayer::player;
    // Tests the player's position alone, not his outline.
    if (player && collider && collider->Bounds().Contains(player->Position())) OnEnter2D(player->object);
}

void Hazard::TriggerEnter(Ref<Collider> other) {
    // hazardEnabled isn't looked at here; a hazard that can be switched off has to test it in its
    // own override.
    if (IsEnabled()) OnEnter2D(other->object);
}

void Hazard::ContactBegin(Ref<Collider> other) {
    if (IsEnabled()) OnEnter2D(other->object);
}

void Hazard::OnEnter2D(Ref<Object> other) {
    if (other->Get<Enemy>()) return;
    if (const Ref<Player> player = other->Get<Player>()) Hit(player);
    else if (const Ref<HittableNpc> npc = other->Get<HittableNpc>()) Hit(npc);
}

void Hazard::Hit(Ref<Player> player) {
    if (damage <= 0) return;
    // Named before the damage, so that the name is already set if this hit kills him.
    player->SetHitBy(GetHazardName());
    player->TakeDamage(damage);
    if (attackKnockBackForce > 0) player->KnockBack(object, attackKnockBackForce);
}

void Hazard::Hit(Ref<HittableNpc> npc) {
    // Unlike with the player, a hazard without damage still pushes a companion back.
    if (damage > 0) npc->TakeDamage(damage);
    if (attackKnockBackForce > 0) npc->KnockBack(object, attackKnockBackForce);
}

std::string Hazard::GetHazardName() const { return sourceName.empty() ? object->GetName() : sourceName; }

REGISTER_COMPONENT(Hazard, FIELDS(hazardEnabled, damage, sourceName, attackKnockBackForce, collider))
