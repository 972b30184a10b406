/*
 * Settles a touch between two objects of equal key by the times of their first frames.
 */
#include "game/world/conditions/DeleteIfCollideWith.h"

#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/physics/Collider.h"

void DeleteIfCollideWith::FirstFrame() { createTime = Clock::Time(); }

void DeleteIfCollideWith::TriggerEnter(Ref<Collider> other) {
    const Ref<DeleteIfCollideWith> same = other->Get<DeleteIfCollideWith>();
    // The one with the smaller time destroys itself, the newer one fails this test and stays.
    if (same && same->key == key && createTime <= same->createTime) object->Destroy();
}

REGISTER_COMPONENT(DeleteIfCollideWith, FIELDS(key))
