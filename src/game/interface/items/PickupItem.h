#pragma once

#include "engine/core/Event.h"
#include "game/world/things/Pickup.h"

class AudioClip;
class Item;

/// An item that lies in the world. Whoever takes it holds it up.
class PickupItem : public Pickup {
    COMPONENT(PickupItem, Pickup)
public:
    Ref<Item> item;
    /// On the child "Sprite".
    bool setSpriteAsItem = true;
    bool holdUpItem = true;
    Ref<AudioClip> pickupSound;
    /// Saved when it is taken; empty is nothing.
    std::string pickupPersistKey;
    int pickupPersistValue = 0;
    /// Called once the item has been held up and put away.
    Listener<> onPickupAction;
    /// Called as soon as it is owned.
    Listener<> onPickupImmediateAction;
    /// It doesn't lie there again when the scene is loaded anew.
    bool persistPickup = false;
    /// What is left in its place.
    Ref<Object> postPickupPrefab;

    void OnCollect(const Listener<>& anAction) { onPickupAction = anAction; }
    void OnCollectImmediate(const Listener<>& anAction) { onPickupImmediateAction = anAction; }
    void Collect() override;

    void FirstFrame() override;

private:
    void LeaveForGood();
};
