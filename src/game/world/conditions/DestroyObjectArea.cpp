/*
 * When the player crosses the edge of the area in the chosen direction, destroys the listed
 * objects first, then those that carry a component of a named class. DeleteObjects is also
 * registered as an operation, which needs no player.
 */
#include "game/world/conditions/DestroyObjectArea.h"

#include "engine/core/Log.h"
#include "engine/core/Objects.h"
#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"

void DestroyObjectArea::TriggerEnter(Ref<Collider> other) {
    if (trigger == Trigger::OnEnter && other->Get<Player>()) DeleteObjects();
}

void DestroyObjectArea::TriggerLeave(Ref<Collider> other) {
    if (trigger == Trigger::OnExit && other->Get<Player>()) DeleteObjects();
}

void DestroyObjectArea::DeleteObjects() {
    Objects::Destroy(objectsToDelete);
    for (const std::string& each : objectsOfType) DeleteObjectsOfType(each);
}

void DestroyObjectArea::DeleteObjectsOfType(const std::string& name) const {
    const ComponentType* const type = ComponentType::Find(name);
    // An unknown name is only logged, and DeleteObjects goes on with the next one.
    if (!type) return Log::Error("ERROR: Could not find type " + name + " to delete!");
    // The list is gathered before the first destruction, so an entry or its object may be gone
    // when its turn comes.
    for (const Ref<Component>& each : Object::FindAll<Component>(!onlyTypeIfEnabled)) {
        if (each && each->object && each->Type().IsA(*type)) each->object->Destroy();
    }
}

REGISTER_COMPONENT(DestroyObjectArea, FIELDS(objectsToDelete, objectsOfType, onlyTypeIfEnabled, trigger), OPERATIONS(DeleteObjects))
