#pragma once

#include "engine/core/Component.h"
#include "engine/core/Event.h"
#include "engine/core/StartValues.h"

class Enemy;
class Entity;
class Item;
class ShopItem;

/// Takes note of notable events in play, told by the places where they happen. Each can go two ways, with a switch for
/// each: to the event log (EventSaver), and with named parameters to a service that counts such events. Both are off.
class AnalyticsSystem : public Component {
    COMPONENT(AnalyticsSystem, Component)
public:
    using Parameters = std::vector<std::pair<std::string, std::string>>;

    static RunValue<bool> ANALYTICS_ENABLED;
    static RunValue<bool> EVENTLOG_ENABLED;
    static bool UseAnalytics() { return ANALYTICS_ENABLED; }
    static bool UseEventLog() { return EVENTLOG_ENABLED; }
    /// A service that counts events listens here.
    static Event<const Parameters&>& EventCounted();

    static void OnPlayerDied(const Vector3& position, const std::string& killer);
    static void OnEnemyHit();
    static void OnEnemyKilled(const Vector3& position, Ref<Enemy> enemy);
    static void OnInteract(const Vector3& position, Ref<Object> interactive);
    static void OnDialog(const std::string& text, Ref<Object> speaker);
    static void OnWarp(const std::string& warpName);
    static void OnItemGet(Ref<Item> item);
    static void OnItemUse(Ref<Item> item);
    static void OnItemPurchase(Ref<ShopItem> shopItem);
    static void OnChestOpen(Ref<Entity> chest);
    static void OnCrateOpened(Ref<Entity> crate, int lootAmount);
    /// The player struck at nothing. Told only when no fight or dialog explains it.
    static void OnOddTap(const Vector3& position, float playerDirection);
    static void LogCustomEvent(const std::string& event);

private:
    static bool IsOn() { return UseAnalytics() || UseEventLog(); }
    static void Report(const std::string& line, const Parameters& parameters);
};
