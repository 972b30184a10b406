/*
 * Runs the scene in which the player holds up an item, and shows or hides the machine at the same
 * prop. HoldItem sets the pose and starts a routine that brings in the rays and then the text.
 * Ending holdingItem, as StowItem does, runs PutItemAway, which undoes the scene and tells whoever
 * waited for it. Text skipping stays off from the start until the stowing is over.
 */
#include "engine/audio/AudioClip.h"
#include "engine/core/Instantiate.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/characters/npc/NPC.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/tools/GameTools.h"
#include "game/dialog/DialogManager.h"
#include "game/interface/items/InventoryManager.h"
#include "game/interface/items/Item.h"
#include "game/world/looks/FadeSprites.h"

void PlayerControl::HoldItem(Ref<Item> anItem, const Listener<>& after) { HoldItem(anItem, after, "PlayerItemUse", holdUpPreDialogWait); }

void PlayerControl::HoldItem(Ref<Item> anItem, const Listener<>& after, const std::string& customAnim, float timeBeforeHoldUp, bool stowAutomatically) {
    // A second item is refused while one is held, and its listener is not added.
    if (holdingItem) return;
    StopDodgeRoll();
    DialogManager::SetAllowTextSkip(false, this);

    itemToHold = anItem;
    // The icon is remade with its pivot at the bottom so that it stands on the prop; if that
    // yields nothing, the plain icon serves.
    if (propRenderer && anItem->itemIcon) {
        const Ref<Sprite> standing = GameTools::MakeBottomPivotSprite(anItem->itemIcon);
        propRenderer->sprite = standing ? standing : anItem->itemIcon;
    }
    SetPlayerAnimState(customAnim);
    afterHoldItemEvent.Add(after);
    AudioManager::MuteMusic(1);
    // No duration is given here: the hold lasts until it is ended, and then PutItemAway runs.
    Begin(holdingItem, [this] { PutItemAway(); });
    if (holdingItem) holdUpItemCoroutine = HoldUpItem(timeBeforeHoldUp, stowAutomatically);
}

Routine PlayerControl::HoldUpItem(float timeBeforeHoldUp, bool stowAutomatically) {
    co_await Seconds(timeBeforeHoldUp);
    if (GameController::circularRayPrefab) circularRayFade = Instantiate(GameController::circularRayPrefab, prop)->Get<FadeSprites>();
    co_await Seconds(0.5f);
    // The listener is in place before the text is added, so the end of that dialog can stow the
    // item.
    if (stowAutomatically) DialogManager::AddDialogOverListener({this, &PlayerControl::StowItem});
    DialogManager::AddTextDescription(InventoryManager::GetItemPickupText(itemToHold), prop);
    AudioManager::PlayRiff(getItemSound, 1);
}

void PlayerControl::StowItem() {
    // Timers left from an earlier item are finished first, so that PutItemAway can start both
    // afresh.
    isStowing.End();
    areRaysFading.End();
    holdingItem.End();
}

void PlayerControl::PutItemAway() {
    Begin(isStowing, 1, [this] {
        // What was put away may have led to the next thing.
        if (!holdingItem) DialogManager::SetAllowTextSkip(true, this);
    });
    // The rays are captured by value: circularRayFade may belong to the next item by the time
    // these two seconds are over.
    Begin(areRaysFading, 2, [rays = circularRayFade] {
        if (rays) rays->object->Destroy();
    });
    FaceDirection(Direction::Down);
    TriggerPlayerAnimation("stowItem");
    // Stopped here so that an item stowed early doesn't bring up its rays or text afterwards.
    holdUpItemCoroutine.Stop();
    afterHoldItemEvent.RaiseOnce();
    if (circularRayFade) {
        circularRayFade->fadeSpeed *= 2;
        circularRayFade->FadeOut();
    }
    if (AudioManager::me) AudioManager::UnmuteMusic(1);
}

void PlayerControl::UpdateHeldItem() {
    if (itemToHold && showHeldItem && propRenderer) propRenderer->sprite = itemToHold->itemIcon;
}

// The machine that travels with him

void PlayerControl::PullOutSadMachine(Ref<NPC> aSadMachine) {
    currentSadMachine = aSadMachine;
    SetPlayerAnimState("PullOutSadMachine");
}

void PlayerControl::PutAwaySadMachine() {
    FaceDirection(Direction::Down);
    // From here on he is busy putting the machine away: the story that made him take it out gives control back.
    Begin(isPuttingMachineAway, 2);
    EnablePlayerControl(true);
    if (isPuttingMachineAway) After(0.5f, [this] { SetPlayerAnimState("PutAwaySadMachine"); });
}

void PlayerControl::ShowSadMachine() {
    if (!currentSadMachine) return;
    // The parent is set before the local position, so that zero means the prop's own place.
    // Activation comes last, so the machine doesn't appear where it was before.
    currentSadMachine->object->SetParent(prop);
    currentSadMachine->object->SetLocalPosition({});
    currentSadMachine->object->SetActive(true);
}

void PlayerControl::HideSadMachine() {
    if (currentSadMachine) currentSadMachine->object->SetActive(false);
}
