/*
 * Keeps the lists of objects that report to the controller, such as takers of items, areas without
 * slashing and enemies on the hunt, and answers questions about them. Objects enter through a
 * register call, at most once, and leave through its counterpart. The queries step over entries
 * that have become null, and CheckAggroEnemies also removes them. The death of the player empties
 * the list of areas, so an area he lies in counts again only when it registers anew.
 */
#include <algorithm>

#include "engine/core/Log.h"
#include "game/characters/npc/Interactive.h"
#include "game/core/player/Player.h"
#include "game/core/scene/GameController.h"
#include "game/enemies/behaviour/Enemy.h"
#include "game/save/GameTools.h"
#include "game/world/areas/NoSlashArea.h"

namespace {

template <class T>
void AddOnce(std::vector<Ref<T>>& list, Ref<T> entry) {
    // A second entry for the same object would do no harm to std::erase, which removes all equal
    // ones, but it also means that one exit undoes several enters.
    if (std::find(list.begin(), list.end(), entry) == list.end()) list.push_back(entry);
}

// Without a player nobody is near.
bool IsEnemyWithin(float radius) { return GameController::player && GameTools::AreEnemiesNearby(GameController::player->Position(), radius); }
}

void GameController::SystemTriggerInteraction() {
    if (canTriggerInteractions) interactEvent.Raise();
}

void GameController::RegisterGiveItem(Ref<Interactive> anInteractive) {
    if (gameController) AddOnce(gameController->giveItemListeners, anInteractive);
}

void GameController::UnregisterGiveItem(Ref<Interactive> anInteractive) {
    if (gameController) std::erase(gameController->giveItemListeners, anInteractive);
}

Ref<Interactive> GameController::GetGiveItemInteractive(Ref<Item> anItem) {
    if (!gameController) {
        Log::Error("ERROR: GetGiveItemInteractive missing gameController!");
        return nullptr;
    }
    const auto& listeners = gameController->giveItemListeners;
    // The first to register among those that accept the item gets it, so the order of registration
    // decides between two takers.
    const auto found = std::find_if(listeners.begin(), listeners.end(), [&](const auto& each) { return each && each->SystemCanGiveItem(anItem); });
    return found == listeners.end() ? nullptr : *found;
}

void GameController::RegisterNoSlashAreaEnter(Ref<NoSlashArea> anArea) { AddOnce(playerNoSlashAreaIntersections, anArea); }
void GameController::RegisterNoSlashAreaExit(Ref<NoSlashArea> anArea) { std::erase(playerNoSlashAreaIntersections, anArea); }

bool GameController::IsPlayerInNoSlashArea() {
    const auto& areas = playerNoSlashAreaIntersections;
    // The override wins over every area. Otherwise a single valid area is enough.
    return !overrideNoSlashAreas && std::any_of(areas.begin(), areas.end(), [](const auto& each) { return each && each->IsNoSlashValid(); });
}

void GameController::RegisterAggroEnemy(Ref<Enemy> anEnemy) { AddOnce(aggroEnemies, anEnemy); }
void GameController::UnregisterAggroEnemy(Ref<Enemy> anEnemy) { std::erase(aggroEnemies, anEnemy); }

// The question tidies the list too: enemies that are gone or inactive in the scene are dropped,
// and must register again to count.
bool GameController::CheckAggroEnemies() {
    std::erase_if(aggroEnemies, [](const Ref<Enemy>& each) { return !each || !each->object->IsActiveInScene(); });
    return !aggroEnemies.empty();
}

bool GameController::AreEnemiesNearby() { return AreEnemiesNearby(10); }
// An enemy on the hunt counts at any distance. The hunters are only looked through when nobody is
// within the radius.
bool GameController::AreEnemiesNearby(float radius) { return IsEnemyWithin(radius) || CheckAggroEnemies(); }
bool GameController::AreEnemiesInAttackRange() { return IsEnemyWithin(3); }

void GameController::InvokeEnemyKilledNextFrame() {
    if (gameController) gameController->SystemInvokeEnemyKilledNextFrame();
}

Routine GameController::SystemInvokeEnemyKilledNextFrame() {
    // The step in which the enemy dies doesn't count.
    if (Clock::IsInPhysicsStep()) co_await NextPhysicsStep();
    // Called within a physics step, the event thus comes after two waits, otherwise after one.
    co_await NextPhysicsStep();
    enemyKilledEvent.Raise();
}
