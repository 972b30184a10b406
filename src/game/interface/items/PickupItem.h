#pragma once

#include "engine/core/Event.h"
#include "game/world/things/Pickup.h"

class AudioClip;
class Item;

/// An item that lies in the world. The player who takes it holds it up.
class PickupItem : public Pickup {
    COMPONENT(PickupItem, Pickup)
public:
    Ref<Item> item;
    /// The child "Sprite" shows the item's picture.
    bool setSpriteAsItem = true;
    bool holdUpItem = true;
    Ref<AudioClip> pickupSound;
    /// A value that is saved when the item is taken; an empty key saves nothing.
    std::string pickupPersistKey;
    int pickupPersistValue = 0;
    /// Called once the item has been held up and put away.
    Listener<> onPickupAction;
    /// Called as soon as it is owned.
    Listener<> onPickupImmediateAction;
    /// Once taken, the item doesn't lie there again when the scene is loaded anew.
    bool persistPickup = false;
    /// Left in the item's place.
    Ref<Object> postPickupPrefab;

    void OnCollect(const Listener<>& anAction) { onPickupAction = anAction; }
    void OnCollectImmediate(const Listener<>& anAction) { onPickupImmediateAction = anAction; }
    void Collect() override;

    void FirstFrame() override;

private:
    void LeaveForGood();
};
