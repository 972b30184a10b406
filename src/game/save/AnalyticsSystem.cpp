#include "game/save/AnalyticsSystem.h"

#include <cstdio>

#include "engine/core/Clock.h"
#include "engine/core/Scenes.h"
#include "engine/core/StartValues.h"
#include "engine/data/Register.h"
#include "engine/platform/Text.h"
#include "game/core/GameController.h"
#include "game/core/Player.h"
#include "game/dialog/DialogManager.h"
#include "game/enemies/Enemy.h"
#include "game/interface/Item.h"
#include "game/interface/Shop.h"
#include "game/interface/ShopItem.h"
#include "game/save/EventSaver.h"
#include "game/save/GameStringTools.h"

bool AnalyticsSystem::EVENTLOG_ENABLED = false;

namespace {

constexpr float ODD_TAP_ENEMY_HIT_THRESHOLD = 5;
float lastEnemyHitTime = 0;
const StartValues startValues(lastEnemyHitTime);

std::string ToText(const Vector3& position) {
    char text[128];
    std::snprintf(text, sizeof text, "(%.2f, %.2f, %.2f)", static_cast<double>(position.x), static_cast<double>(position.y), static_cast<double>(position.z));
    return text;
}
}

void AnalyticsSystem::LogCustomEvent(const std::string& event) {
    if (UseEventLog()) EventSaver::LogEvent(event);
}

void AnalyticsSystem::OnPlayerDied(const Vector3& position, const std::string& killer) {
    LogCustomEvent("PLAYER_DIED: " + killer + ", " + ToText(position));
}

void AnalyticsSystem::OnEnemyHit() { lastEnemyHitTime = Clock::Time(); }

void AnalyticsSystem::OnEnemyKilled(const Vector3& position, Ref<Enemy> enemy) {
    if (enemy) LogCustomEvent("ENEMY_KILLED: " + enemy->object->GetName() + ", " + ToText(position));
}

void AnalyticsSystem::OnInteract(const Vector3& position, Ref<Object> interactive) {
    if (interactive) LogCustomEvent("INTERACTION: " + interactive->GetName() + ", " + ToText(position));
}

void AnalyticsSystem::OnDialog(const std::string& text, Ref<Object> speaker) {
    if (UseEventLog()) LogCustomEvent("Dialog: " + (speaker ? speaker->GetName() : "[null]") + ": " + GameStringTools::RemoveTags(text));
}

void AnalyticsSystem::OnWarp(const std::string& warpName) {
    const std::string health = GameController::player ? std::to_string(GameController::player->health) : "null";
    LogCustomEvent("ENTER_AREA: " + warpName + "(Health:" + health + ", Money:" + std::to_string(GameController::money) + ")");
}

void AnalyticsSystem::OnItemGet(Ref<Item> item) {
    if (item) LogCustomEvent("ITEM_GET: " + item->GetItemKey());
}

void AnalyticsSystem::OnItemUse(Ref<Item> item) {
    if (item) LogCustomEvent("ITEM_USE: " + item->GetItemKey());
}

void AnalyticsSystem::OnItemPurchase(Ref<ShopItem> shopItem) {
    if (!shopItem || !shopItem->item) return;
    const std::string shop = shopItem->shop ? shopItem->shop->shopName : "";
    LogCustomEvent("ITEM_PURCHASE: " + shop + ": " + shopItem->item->GetItemKey() + ", $" + std::to_string(shopItem->price));
}

void AnalyticsSystem::OnChestOpen(Ref<Entity> chest) {
    if (chest) LogCustomEvent("CHEST_OPEN: " + chest->GetAbsoluteName());
}

void AnalyticsSystem::OnCrateOpened(Ref<Entity> crate, int lootAmount) {
    if (crate) LogCustomEvent("CRATE_OPEN: x" + std::to_string(lootAmount) + ", " + ToText(crate->Position()));
}

void AnalyticsSystem::OnOddTap(const Vector3& position, float playerDirection) {
    if (!UseEventLog() || Clock::Time() - lastEnemyHitTime <= ODD_TAP_ENEMY_HIT_THRESHOLD) return;
    if (DialogManager::IsDialogRunning() || GameController::AreEnemiesInAttackRange()) return;
    LogCustomEvent("Scene " + Scenes::ActiveName() + " ODD_TAP: " + ToText(position) + ", Dir:" + Text::From(playerDirection));
}

REGISTER_COMPONENT(AnalyticsSystem)
