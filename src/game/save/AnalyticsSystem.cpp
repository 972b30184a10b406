/*
 * Turns events of play, such as deaths, kills, talks, purchases and stray taps, into records. The
 * handlers build a readable line and a list of named parameters and hand both to Report, which
 * sends the parameters to the listeners of EventCounted and the line to EventSaver, each behind
 * its own switch. OnEnemyHit is the exception: it only notes the time, by which OnOddTap ignores
 * taps made in a fight.
 */
#include "game/save/AnalyticsSystem.h"

#include <cstdio>

#include "engine/core/Clock.h"
#include "engine/core/Scenes.h"
#include "engine/core/StartValues.h"
#include "engine/data/Register.h"
#include "engine/platform/Text.h"
#include "game/core/player/Player.h"
#include "game/core/scene/PlayerGear.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/Surroundings.h"
#include "game/core/tools/GameStringTools.h"
#include "game/dialog/DialogManager.h"
#include "game/enemies/behaviour/Enemy.h"
#include "game/interface/items/Item.h"
#include "game/interface/items/Shop.h"
#include "game/interface/items/ShopItem.h"
#include "game/save/EventSaver.h"

RunValue<bool> AnalyticsSystem::ANALYTICS_ENABLED{false};
RunValue<bool> AnalyticsSystem::EVENTLOG_ENABLED{false};

namespace {

constexpr float ODD_TAP_ENEMY_HIT_THRESHOLD = 5;
// Starts at 0, so taps up to clock time 5 are left out even if nothing has been hit.
RunValue<float> lastEnemyHitTime{0};
RunValue<Event<const AnalyticsSystem::Parameters&>> eventCounted;

std::string ToText(const Vector3& position) {
    char text[128];
    // Two decimals each, as in (1.50, 0.00, -2.25). A text too long for the buffer is cut off, not
    // written past its end.
    std::snprintf(text, sizeof text, "(%.2f, %.2f, %.2f)", static_cast<double>(position.x), static_cast<double>(position.y), static_cast<double>(position.z));
    return text;
}
}

Event<const AnalyticsSystem::Parameters&>& AnalyticsSystem::EventCounted() { return eventCounted; }

void AnalyticsSystem::Report(const std::string& line, const Parameters& parameters) {
    if (UseAnalytics()) EventCounted().Raise(parameters);
    if (UseEventLog()) EventSaver::LogEvent(line);
}

void AnalyticsSystem::LogCustomEvent(const std::string& event) { Report(event, {{"Event", event}}); }

void AnalyticsSystem::OnPlayerDied(const Vector3& position, const std::string& killer) {
    Report("PLAYER_DIED: " + killer + ", " + ToText(position), {{"Position", ToText(position)}, {"KilledBy", killer}});
}

void AnalyticsSystem::OnEnemyHit() { lastEnemyHitTime = Clock::Time(); }

void AnalyticsSystem::OnEnemyKilled(const Vector3& position, Ref<Enemy> enemy) {
    if (!enemy) return;
    // The line has the object's name, the parameters have enemyName and the place where the enemy
    // started.
    Report("ENEMY_KILLED: " + enemy->object->GetName() + ", " + ToText(position),
           {{"Position", ToText(position)}, {"EnemyName", enemy->enemyName}, {"EnemyStartPosition", ToText(enemy->initialPosition)}});
}

void AnalyticsSystem::OnInteract(const Vector3& position, Ref<Object> interactive) {
    if (!interactive) return;
    const std::string& name = interactive->GetName();
    // The name is a key as well as a value, so listeners can look for one object by key.
    Report("INTERACTION: " + name + ", " + ToText(position), {{"Position", ToText(position)}, {name, name}});
}

void AnalyticsSystem::OnDialog(const std::string& text, Ref<Object> speaker) {
    // Leaves before the copying and the tag removal, which would be wasted work for each line of
    // talk.
    if (!IsOn()) return;
    Parameters parameters{{"Dialog", text}};
    if (speaker) parameters.push_back({speaker->GetName(), text});
    // Only the line loses its tags; the parameters keep the text as it came.
    Report("Dialog: " + (speaker ? speaker->GetName() : "[null]") + ": " + GameStringTools::RemoveTags(text), parameters);
}

void AnalyticsSystem::OnWarp(const std::string& warpName) {
    const std::string health = ScenePlayer::player ? std::to_string(ScenePlayer::player->health) : "null";
    const std::string money = std::to_string(PlayerGear::money);
    Parameters parameters{{"WarpName", warpName}, {"PlayerMoney", money}};
    // Without a player the line says Health:null and this parameter is left out.
    if (ScenePlayer::player) parameters.push_back({"PlayerHealth", health});
    Report("ENTER_AREA: " + warpName + "(Health:" + health + ", Money:" + money + ")", parameters);
}

void AnalyticsSystem::OnItemGet(Ref<Item> item) {
    if (item) Report("ITEM_GET: " + item->GetItemKey(), {{"Item", item->GetItemKey()}});
}

void AnalyticsSystem::OnItemUse(Ref<Item> item) {
    if (item) Report("ITEM_USE: " + item->GetItemKey(), {{"Item", item->GetItemKey()}});
}

void AnalyticsSystem::OnItemPurchase(Ref<ShopItem> shopItem) {
    if (!shopItem || !shopItem->item) return;
    const std::string shop = shopItem->shop ? shopItem->shop->shopName : "";
    const std::string item = shopItem->item->GetItemKey(), price = std::to_string(shopItem->price);
    Parameters parameters{{"Item", item}, {"Price", price}};
    // Without a shop the line has an empty place for its name, and no Shop parameter is sent.
    if (shopItem->shop) parameters.push_back({"Shop", shop});
    Report("ITEM_PURCHASE: " + shop + ": " + item + ", $" + price, parameters);
}

void AnalyticsSystem::OnChestOpen(Ref<Entity> chest) {
    if (chest) Report("CHEST_OPEN: " + chest->GetAbsoluteName(), {{"Chest", chest->GetAbsoluteName()}});
}

void AnalyticsSystem::OnCrateOpened(Ref<Entity> crate, int lootAmount) {
    if (!crate) return;
    const std::string amount = std::to_string(lootAmount), position = ToText(crate->Position());
    Report("CRATE_OPEN: x" + amount + ", " + position, {{"Position", position}, {"LootAmount", amount}});
}

void AnalyticsSystem::OnOddTap(const Vector3& position, float playerDirection) {
    // After a hit at 12, taps up to and including 17 are dropped; one at 17.5 goes on to the next
    // checks.
    if (!IsOn() || Clock::Time() - lastEnemyHitTime <= ODD_TAP_ENEMY_HIT_THRESHOLD) return;
    // During a talk or near enemies a tap has a likely purpose, so it doesn't count as odd.
    if (DialogManager::IsDialogRunning() || Surroundings::AreEnemiesInAttackRange()) return;
    const std::string direction = Text::From(playerDirection);
    Report("Scene " + Scenes::ActiveName() + " ODD_TAP: " + ToText(position) + ", Dir:" + direction,
           {{"Position", ToText(position)}, {"PlayerDirection", direction}});
}

REGISTER_COMPONENT(AnalyticsSystem)
