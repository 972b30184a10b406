#include "game/world/things/Pickup.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"
#include "game/world/areas/PlayerAreaCheck.h"

void Pickup::Enabled() {
    Base::Enabled();
    if (timeBeforeCollectable <= 0) waitToBeCollected = true;
    else After(timeBeforeCollectable, [this] { waitToBeCollected = true; });
}

void Pickup::FirstFrame() {
    Base::FirstFrame();
    if (collectArea) collectArea->OnPlayerEnter({this, &Pickup::CollectIfAble});
}

void Pickup::Frame() { StayInsideBounds(); }

void Pickup::ContactBegin(Ref<Collider> other) {
    if (other->Get<Player>()) CollectIfAble();
}

// The player may have run into it before it could be taken, and push it before him.
void Pickup::ContactStay(Ref<Collider> other) { ContactBegin(other); }

// Touch, area and slash may all come in one frame.
void Pickup::CollectIfAble() {
    if (object && IsCollectable()) Collect();
}

void Pickup::StayInsideBounds() { KeepInside(stayInsideArea); }

REGISTER_COMPONENT(Pickup, FIELDS(timeBeforeCollectable, collectArea, stayInsideArea, isCollectionEnabled), OPERATIONS(CollectIfAble))
