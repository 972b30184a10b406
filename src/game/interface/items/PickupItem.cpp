/*
 * Shows an item in the world and hands it over when it is collected. FirstFrame sets the picture
 * and removes a pickup that the save knows as taken; Collect gives the item, writes that save
 * value and ends the same way, through LeaveForGood.
 */
#include "game/interface/items/PickupItem.h"

#include <utility>

#include "engine/audio/AudioClip.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"
#include "game/interface/items/InventoryManager.h"
#include "game/save/AnalyticsSystem.h"
#include "game/save/SaveManager.h"

void PickupItem::FirstFrame() {
    Base::FirstFrame();
    const Ref<Object> picture = object->Child("Sprite");
    if (setSpriteAsItem && picture && item) picture->Get<SpriteRenderer>()->sprite = item->itemIcon;
    // The leftover prefab is put down here too, so the place looks as it did after the taking.
    if (persistPickup && SaveManager::GetInt(GetAbsoluteName() + ".taken") == 1) LeaveForGood();
}

void PickupItem::Collect() {
    InventoryManager::GainItem(item);
    // The listener is emptied before it runs, so it can't be called twice; the item is already
    // owned by then.
    std::exchange(onPickupImmediateAction, {})();
    SaveManager::SetInt(GetAbsoluteName() + ".taken", 1);
    AudioManager::PlaySound(pickupSound);
    // onPickupAction is passed on only here, so it isn't called for an item that isn't held up.
    if (holdUpItem) ScenePlayer::playerControl->HoldItem(item, onPickupAction);
    if (!pickupPersistKey.empty()) SaveManager::SetInt(pickupPersistKey, pickupPersistValue);
    AnalyticsSystem::OnItemGet(item);
    LeaveForGood();
}

void PickupItem::LeaveForGood() {
    if (postPickupPrefab) Instantiate(postPickupPrefab, Position(), {}, object->Parent());
    object->Destroy();
}

REGISTER_COMPONENT(PickupItem, FIELDS(item, setSpriteAsItem, holdUpItem, pickupSound, pickupPersistKey, pickupPersistValue, persistPickup, postPickupPrefab))
