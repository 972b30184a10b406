/*
 * Keeps track of who stands in the area even while it is switched off, and hurts them once the
 * enemy switches it on. Those already inside are struck at that moment, later ones as they enter,
 * as long as hazardEnabled is set. Strike switches the area on and, after a short time, off again.
 */
#include "game/enemies/hazards/EnemyAttackArea.h"

#include "engine/data/Register.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/physics/Collider.h"
#include "game/characters/npc/HittableNpc.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/enemies/behaviour/Enemy.h"

void EnemyAttackArea::FirstFrame() {
    Base::FirstFrame();
    particles = object->GetBelow<ParticleSystem>();
    enemy = object->GetAbove<Enemy>();
    if (enemy) sourceName = enemy->enemyName;
}

void EnemyAttackArea::Disabled() {
    // When the area is enabled again, the base looks for a player inside at once; with the flag
    // off he isn't hurt by that.
    hazardEnabled = false;
    ShowMark(false);
    Base::Disabled();
}

void EnemyAttackArea::TriggerEnter(Ref<Collider> other) {
    // Recorded whether the hazard is on or not, since EnableAttackArea relies on it later.
    if (other->Get<Player>()) playerInArea = true;
    else if (const Ref<HittableNpc> npc = other->Get<HittableNpc>()) npcInArea = npc;
    Base::TriggerEnter(other);
}

void EnemyAttackArea::TriggerLeave(Ref<Collider> other) {
    if (other->Get<Player>()) playerInArea = false;
    else if (other->Get<HittableNpc>()) npcInArea = nullptr;
}

void EnemyAttackArea::OnEnter2D(Ref<Object> other) {
    if (hazardEnabled) Base::OnEnter2D(other);
}

// Takes the place of the base's version, so attackKnockBackForce doesn't move the player here.
void EnemyAttackArea::Hit(Ref<Player> player) {
    player->SetHitBy(GetHazardName());
    // Comes before the damage and doesn't depend on it: with areaEnabled off the player is still
    // stomped.
    if (stompPlayer && ScenePlayer::playerControl) ScenePlayer::playerControl->StompPlayer();
    if (bypassPlayerIframes) {
        player->PreventNextBlink();
        // Closes the gate in OnEnter2D, so that entering again during the same blow does nothing.
        hazardEnabled = false;
    }
    // If this blow doesn't land, the next one starts a blink as usual.
    if (!areaEnabled || !player->TakeDamage(damage)) player->preventNextBlink = false;
}

void EnemyAttackArea::ShowMark(bool shows) {
    if (const Ref<Object> mark = object->Child("Mark")) mark->SetActive(shows);
}

void EnemyAttackArea::EnableAttackArea(bool enable) {
    hazardEnabled = enable;
    ShowMark(false);
    if (!enable) return;
    if (particles) particles->Play();
    // Needs hazardEnabled to be set already, as OnEnter2D turns the player away otherwise.
    if (playerInArea && ScenePlayer::player) OnEnter2D(ScenePlayer::player->object);
    // Goes past that gate, so the companion is struck even if the player's hit has just closed it.
    if (npcInArea) Hit(npcInArea);
}

Routine EnemyAttackArea::Strike(float time) {
    EnableAttackArea(true);
    // The time counts from the end of this frame, so even a time of 0 leaves the area on for the
    // rest of it.
    co_await EndOfFrame();
    co_await Seconds(time);
    hazardEnabled = false;
}

REGISTER_COMPONENT(EnemyAttackArea, FIELDS(stompPlayer, bypassPlayerIframes, areaEnabled))
