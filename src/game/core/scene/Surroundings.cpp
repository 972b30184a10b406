/*
 * Tells what the player can use, whether he is fighting and whether he has time to listen. A press
 * goes through SystemTriggerInteraction, which raises interactEvent and reads from isPressTaken
 * whether it was used. Interactives, areas and enemies are entered in lists and taken out again by
 * the Register and Unregister methods, and the queries skip or erase references that have died.
 * The tests for listening build on those for fighting, which search around the player.
 */
#include <algorithm>

#include "engine/core/Log.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/characters/npc/Interactive.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/tools/GameTools.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/DialogObject.h"
#include "game/dialog/PauseItem.h"
#include "game/enemies/behaviour/Enemy.h"
#include "game/world/areas/NoSlashArea.h"

SceneValue<Ref<Interactive>> Surroundings::pointedAt;
SceneValue<std::vector<Ref<Enemy>>> Surroundings::aggroEnemies;
SceneValue<std::vector<Ref<NoSlashArea>>> Surroundings::playerNoSlashAreaIntersections;
RunValue<Event<>> Surroundings::interactEvent;

namespace {

// Registering again changes nothing. Entries keep the order of their first registration, which
// decides who comes first in GetGiveItemInteractive.
template <class T>
void AddOnce(std::vector<Ref<T>>& list, Ref<T> entry) {
    if (std::find(list.begin(), list.end(), entry) == list.end()) list.push_back(entry);
}

bool IsEnemyWithin(float radius) { return ScenePlayer::player && GameTools::AreEnemiesNearby(ScenePlayer::player->Position(), radius); }
}

bool Surroundings::SystemTriggerInteraction(Ref<Interactive> aPointedAt) {
    // Cleared before the event, so that only what happens during this press can count.
    isPressTaken = false;
    pointedAt = aPointedAt;
    // Asked before the event, since a listener may open or close a text bubble and so change the
    // answer.
    const bool readsOn = IsPlayerListening();
    // While a scene leads the player, or he holds up an item he has found, he can't use anything.
    if (canTriggerInteractions && ScenePlayer::PlayerControlEnabled()) interactEvent.Raise();
    // The exchange stands first so that the flag is reset even when readsOn alone would settle the
    // result.
    return std::exchange(isPressTaken, false) || readsOn;
}

void Surroundings::RegisterGiveItem(Ref<Interactive> anInteractive) {
    if (GameController::gameController) AddOnce(GameController::gameController->giveItemListeners, anInteractive);
}

void Surroundings::UnregisterGiveItem(Ref<Interactive> anInteractive) {
    if (GameController::gameController) std::erase(GameController::gameController->giveItemListeners, anInteractive);
}

Ref<Interactive> Surroundings::GetGiveItemInteractive(Ref<Item> anItem) {
    if (!GameController::gameController) {
        Log::Error("ERROR: GetGiveItemInteractive missing gameController!");
        return nullptr;
    }
    const auto& listeners = GameController::gameController->giveItemListeners;
    // The first registered one that accepts the item gets it; without any the result is null.
    const auto found = std::find_if(listeners.begin(), listeners.end(), [&](const auto& each) { return each && each->SystemCanGiveItem(anItem); });
    return found == listeners.end() ? nullptr : *found;
}

void Surroundings::RegisterNoSlashAreaEnter(Ref<NoSlashArea> anArea) { AddOnce(playerNoSlashAreaIntersections, anArea); }
void Surroundings::RegisterNoSlashAreaExit(Ref<NoSlashArea> anArea) { std::erase(playerNoSlashAreaIntersections, anArea); }

bool Surroundings::IsPlayerInNoSlashArea() {
    const auto& areas = playerNoSlashAreaIntersections;
    return !overrideNoSlashAreas && std::any_of(areas.begin(), areas.end(), [](const auto& each) { return each && each->IsNoSlashValid(); });
}

void Surroundings::RegisterAggroEnemy(Ref<Enemy> anEnemy) { AddOnce(aggroEnemies, anEnemy); }
void Surroundings::UnregisterAggroEnemy(Ref<Enemy> anEnemy) { std::erase(aggroEnemies, anEnemy); }

bool Surroundings::CheckAggroEnemies() {
    // An enemy found inactive is dropped for good and has to register again to count once more.
    std::erase_if(aggroEnemies, [](const Ref<Enemy>& each) { return !each || !each->object->IsActiveInScene(); });
    return !aggroEnemies.empty();
}

bool Surroundings::AreEnemiesNearby() { return AreEnemiesNearby(10); }
// The radius limits only the search. An enemy on the aggro list counts at any distance, so one 40
// units away makes even AreEnemiesNearby(3) true.
bool Surroundings::AreEnemiesNearby(float radius) { return IsEnemyWithin(radius) || CheckAggroEnemies(); }
bool Surroundings::AreEnemiesInAttackRange() { return IsEnemyWithin(3); }

bool Surroundings::IsPlayerFighting() {
    if (!ScenePlayer::player) return false;
    const std::vector<Ref<Enemy>> near = GameTools::GetEnemiesNearby(ScenePlayer::player->Position(), 10);
    // Some look at the player and never hurt him.
    return std::any_of(near.begin(), near.end(),
                       [](const Ref<Enemy>& each) { return each->ConsideredNearby() && each->target && each->target == ScenePlayer::player->object; });
}

bool Surroundings::IsPlayerMowing() { return Clock::RealTime() - lastMown < 1; }

bool Surroundings::IsPlayerListening() {
    // The cast gives null when the current item is no PauseItem. A pause that is a breath still
    // counts as being spoken to.
    const auto pause = std::dynamic_pointer_cast<PauseItem>(DialogManager::currentItem);
    const bool isSpokenTo = DialogManager::GetCurrentTextBubble() || (pause && pause->IsBreath());
    return isSpokenTo && !AreEnemiesNearby(3) && !IsPlayerFighting();
}

static bool IsPictureHidden() {
    const Ref<SpriteRenderer> fade = GameController::gameController ? GameController::gameController->screenFadeRederer : nullptr;
    // Up to an alpha of 0.3 the picture counts as visible, as it does without a controller or a
    // fade renderer.
    return fade && fade->color.a > 0.3f;
}

bool Surroundings::CanPlayerListen() {
    const bool isWaking = ScenePlayer::playerControl && ScenePlayer::playerControl->IsWaking();
    return !IsPlayerFighting() && !isWaking && !IsPictureHidden();
}

bool Surroundings::IsFightJustOver() { return Clock::RealTime() - lastEnemyDeath < 0.5f && !AreEnemiesInAttackRange(); }

void Surroundings::InvokeEnemyKilledNextFrame() {
    // Noted at once and even without a controller, because IsFightJustOver measures its half
    // second from here and not from the later event.
    lastEnemyDeath = Clock::RealTime();
    if (GameController::gameController) GameController::gameController->SystemInvokeEnemyKilledNextFrame();
}

Routine GameController::SystemInvokeEnemyKilledNextFrame() {
    // The step in which the enemy dies doesn't count.
    if (Clock::IsInPhysicsStep()) co_await NextPhysicsStep();
    co_await NextPhysicsStep();
    enemyKilledEvent.Raise();
}
