/*
 * Lets the player hold up an item, and bring out or put away the machine he carries. HoldItem
 * takes control away and starts HoldUpItem, which waits, shows the rays and opens the description.
 * StowItem undoes this, tells the listener and leaves it to GiveControlBackAfterStow to return
 * control later. The flag holdingItem ties them together: it blocks a second HoldItem and keeps
 * control from coming back too early.
 */
#include "engine/audio/AudioClip.h"
#include "engine/core/Instantiate.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/characters/NPC.h"
#include "game/core/AudioManager.h"
#include "game/core/GameController.h"
#include "game/core/PlayerControl.h"
#include "game/dialog/DialogManager.h"
#include "game/interface/InventoryManager.h"
#include "game/interface/Item.h"
#include "game/save/GameTools.h"
#include "game/world/FadeSprites.h"

void PlayerControl::HoldItem(Ref<Item> anItem, const Listener<>& after) { HoldItem(anItem, after, "PlayerItemUse", holdUpPreDialogWait); }

void PlayerControl::HoldItem(Ref<Item> anItem, const Listener<>& after, const std::string& customAnim, float timeBeforeHoldUp, bool stowAutomatically) {
    // A call made while an item is held is dropped whole, and its listener is never added.
    if (holdingItem) return;
    holdingItem = true;
    EnablePlayerControl(false);
    DialogManager::allowTextSkip = false;

    itemToHold = anItem;
    if (propRenderer && anItem->itemIcon) {
        const Ref<Sprite> standing = GameTools::MakeBottomPivotSprite(anItem->itemIcon);
        // Falls back to the icon itself if no sprite with its pivot at the bottom could be made.
        propRenderer->sprite = standing ? standing : anItem->itemIcon;
    }
    SetPlayerAnimState(customAnim);
    afterHoldItemEvent.Add(after);
    holdUpItemCoroutine = HoldUpItem(timeBeforeHoldUp, stowAutomatically);
    AudioManager::MuteMusic(1);
}

Routine PlayerControl::HoldUpItem(float timeBeforeHoldUp, bool stowAutomatically) {
    co_await Seconds(timeBeforeHoldUp);
    if (GameController::circularRayPrefab) circularRayFade = Instantiate(GameController::circularRayPrefab, prop)->Get<FadeSprites>();
    co_await Seconds(0.5f);
    // Added before the description is opened, so that the listener is in place when that dialog
    // ends. Without stowAutomatically, StowItem has to be called by someone else.
    if (stowAutomatically) DialogManager::AddDialogOverListener({this, &PlayerControl::StowItem});
    DialogManager::AddTextDescription(InventoryManager::GetItemPickupText(itemToHold));
    AudioManager::PlayRiff(getItemSound, 1);
}

void PlayerControl::StowItem() {
    // Cleared before the event is raised, because a listener may hold up the next item at once and
    // HoldItem would refuse it.
    holdingItem = false;
    GiveControlBackAfterStow();
    FaceDirection(Direction::Down);
    TriggerPlayerAnimation("stowItem");
    // Stopped before the event too: afterwards this could be the routine of the next item.
    holdUpItemCoroutine.Stop();
    afterHoldItemEvent.RaiseOnce();
    if (circularRayFade) {
        circularRayFade->fadeSpeed *= 2;
        circularRayFade->FadeOut();
    }
    AudioManager::UnmuteMusic(1);
}

Routine PlayerControl::GiveControlBackAfterStow() {
    // A copy, since the next item may put its own rays into circularRayFade during the waits
    // below.
    const Ref<FadeSprites> ray = circularRayFade;
    // Control comes back after one second. If another item is held by then, the second pass looks
    // again a second later. The rays have two seconds to fade before they are destroyed.
    for (int i = 0; i < 2; ++i) {
        co_await Seconds(1);
        // What was put away may have led to the next thing.
        if (holdingItem) continue;
        EnablePlayerControl(true);
        DialogManager::allowTextSkip = true;
    }
    if (ray) ray->object->Destroy();
}

void PlayerControl::UpdateHeldItem() {
    if (itemToHold && showHeldItem && propRenderer) propRenderer->sprite = itemToHold->itemIcon;
}

// The machine that travels with him

void PlayerControl::PullOutSadMachine(Ref<NPC> aSadMachine) {
    // Kept for ShowSadMachine and HideSadMachine; the animation alone doesn't make the machine
    // visible.
    currentSadMachine = aSadMachine;
    SetPlayerAnimState("PullOutSadMachine");
}

Routine PlayerControl::PutAwaySadMachine() {
    // Half a second facing down, then one and a half for the animation: control returns after two
    // seconds.
    FaceDirection(Direction::Down);
    co_await Seconds(0.5f);
    SetPlayerAnimState("PutAwaySadMachine");
    co_await Seconds(1.5f);
    GameController::EnablePlayerControl(true);
}

void PlayerControl::ShowSadMachine() {
    if (!currentSadMachine) return;
    // Becomes a child of prop at its origin before it is switched on, so that it isn't seen
    // elsewhere first.
    currentSadMachine->object->SetParent(prop);
    currentSadMachine->object->SetLocalPosition({});
    currentSadMachine->object->SetActive(true);
}

void PlayerControl::HideSadMachine() {
    if (currentSadMachine) currentSadMachine->object->SetActive(false);
}
