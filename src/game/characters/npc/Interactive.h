#pragma once

#include "engine/core/Event.h"
#include "game/core/entities/DynamicEntity.h"

class Item;

/// Base of everything the player can use with the action button, or give an item to.
///
/// He has to be near, face it and have no enemy close by. What then happens is `OnInteract`; whoever overrides it calls
/// InteractionDone when it is over, which starts a short cooldown.
class Interactive : public DynamicEntity {
    COMPONENT(Interactive, DynamicEntity)
public:
    /// Up to Right: the player has to face that way.
    enum class IntereactByFacing { Transform, Up, Down, Left, Right, Any };

    bool canInteract = true;
    float interactionRange = 2;
    /// The player may also stand anywhere in the object's trigger area.
    bool interactableInTriggerArea = false;
    IntereactByFacing intereactByFacing = IntereactByFacing::Transform;
    /// Degrees between where the player looks and where the object is.
    float facingThreshold = 80;
    bool isInteracting = false;
    bool playerLeftInteraction = false;
    bool canInteractDuringDialog = false;
    bool playerInTriggerArea = false;
    bool ignoreIfMonstersNearby = true;
    bool ensurePlayerIsSameFloor = false;
    /// The interaction is over at once: the cooldown starts by itself.
    bool isInteractionInstant = false;
    TimedState cooling;
    float interactionCooldownSeconds = 0.5f;
    Event<Ref<Interactive>> interactWithEvent;
    Ref<Object> playerTransform;

    /// The player has pressed the button. Does nothing unless everything fits.
    virtual void TriggerInteractEvent();
    /// Whether a press would reach it now.
    virtual bool CanBeUsed();
    virtual bool PlayerInInteractionRange();
    virtual void OnInteract() = 0;
    /// Called once for each interaction, when the player walks out of range before it is done.
    virtual void PlayerLeftInteraction() {}
    virtual void InteractionDone();
    virtual bool IsInteracting() { return isInteracting; }
    virtual bool IsPlayerFacingThis();
    virtual bool IsPlayerOutsideInteraction() { return !PlayerInInteractionRange(); }
    virtual bool IsPlayerSameFloorAsInteraction();

    /// True for those that can take items at all; they are then asked about each one.
    virtual bool CanGiveAnyItem() { return false; }
    virtual bool SystemCanGiveItem(Ref<Item> aItem);
    virtual bool CanGiveItem(Ref<Item>) { return false; }
    virtual void OnGiveItem(Ref<Item>) {}

    void OnInteractWith(const Listener<Ref<Interactive>>& aListener) { interactWithEvent.Add(aListener); }
    void RemoveInteractWith(const KnownListener<Ref<Interactive>>& aListener) { interactWithEvent.Remove(aListener); }
    /// Unset in a scene without a player.
    Ref<Object> GetPlayer();

    void FirstFrame() override;
    void Frame() override;
    void TriggerEnter(Ref<Collider> other) override;
    void TriggerLeave(Ref<Collider> other) override;

private:
    bool IsWithinReach();
    /// One press too many, right after the last word or use, does nothing unless he fights: it neither strikes at who has spoken nor
    /// uses what lies beyond him.
    bool TakesLatePress();
    /// Whether this is the nearest of all that a press would reach: only that one gets it.
    bool IsNearest() const;
    Routine RegisterGiveItemLater();
};
