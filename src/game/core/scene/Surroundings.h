#pragma once

#include <vector>

#include "engine/core/Event.h"
#include "engine/core/StartValues.h"

class Enemy;
class Interactive;
class Item;
class NoSlashArea;
class Object;

/// Who listens to the player, who is near him, and where he keeps his sword down. A topic of GameController.
class Surroundings {
public:
    /// Raised when the player wants to use whatever is before him.
    static RunValue<Event<>> interactEvent;

    static inline SceneValue<bool> canTriggerInteractions{true};
    /// Something has answered the press that interactEvent tells of.
    static inline SceneValue<bool> isPressTaken{false};
    /// What the player has pointed at with this press: it comes before what is nearer.
    static SceneValue<Ref<Interactive>> pointedAt;
    /// When an enemy last died, in real time.
    static inline SceneValue<float> lastEnemyDeath{-1000};
    /// When the player last cut wheat, in real time.
    static inline SceneValue<float> lastMown{-1000};
    static SceneValue<std::vector<Ref<NoSlashArea>>> playerNoSlashAreaIntersections;
    static inline RunValue<bool> overrideNoSlashAreas{false};
    static SceneValue<std::vector<Ref<Enemy>>> aggroEnemies;

    static void RegisterOnInteraction(const Listener<>& anAction) { interactEvent.Add(anAction); }
    static void UnregisterOnInteraction(const KnownListener<>& anAction) { interactEvent.Remove(anAction); }
    /// Raises interactEvent. Returns whether something has answered, or the press reads on in what is said: then it is no slash.
    static bool SystemTriggerInteraction(Ref<Interactive> aPointedAt = nullptr);
    static bool CanTriggerInteractions() { return canTriggerInteractions; }
    static void EnableCanTriggerInteractions(bool enable) { canTriggerInteractions = enable; }

    static void RegisterGiveItem(Ref<Interactive> anInteractive);
    static void UnregisterGiveItem(Ref<Interactive> anInteractive);
    /// The first character or thing near the player that takes the item now.
    static Ref<Interactive> GetGiveItemInteractive(Ref<Item> anItem);

    static void RegisterNoSlashAreaEnter(Ref<NoSlashArea> anArea);
    static void RegisterNoSlashAreaExit(Ref<NoSlashArea> anArea);
    static void OverrideNoSlashAreas(bool override) { overrideNoSlashAreas = override; }
    static bool IsPlayerInNoSlashArea();

    /// For enemies that fight the player from afar: they count as near, wherever they stand.
    static void RegisterAggroEnemy(Ref<Enemy> anEnemy);
    static void UnregisterAggroEnemy(Ref<Enemy> anEnemy);
    static bool AreEnemiesNearby();
    static bool AreEnemiesNearby(float radius);
    static bool AreEnemiesInAttackRange();
    /// Whether an enemy near the player hunts him.
    static bool IsPlayerFighting();
    static bool IsPlayerMowing();
    /// Whether somebody speaks to the player, so that his next press reads on. With an enemy in reach or after him it is a slash, too.
    static bool IsPlayerListening();
    /// Whether characters may speak to the player: not while he fights or lies unconscious.
    static bool CanPlayerListen();
    /// Whether the last enemy near the player has only just died: blows meant for it mustn't skip what is said afterwards.
    static bool IsFightJustOver();
    static void InvokeEnemyKilledNextFrame();

private:
    static bool CheckAggroEnemies();
};
