/*
 * Keeps a map from each mirrored object to its reflection. Entering the area creates and sets up a
 * reflection, leaving destroys it and erases the entry, and switching the ground off or on changes
 * only whether the reflections are active. A Reflection can destroy itself, so an entry may
 * outlive it, and the methods test the reference before they use it.
 */
#include "game/world/scenery/Reflective.h"

#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "engine/graphics/TileMap.h"
#include "engine/physics/Collider.h"
#include "game/world/scenery/Reflection.h"

void Reflective::TriggerEnter(Ref<Collider> other) {
    // The key is the object and not the collider, so a second collider of the same object brings
    // no second reflection.
    const Ref<Object> reflected = other->object;
    // The banks are no figure, but all figures stand below them in the tree: a reflection of the banks would show one of those.
    if (reflections.contains(reflected) || reflected->Get<TileMap>()) return;
    // It is placed under the reflected object because Reflection looks for its source renderer
    // from its parent.
    const Ref<Object> reflection = Instantiate(reflectionPrefab, reflected->Position(), {}, reflected);
    SetReflectionOffset(reflection, reflected);
    reflections[reflected] = reflection;
}

void Reflective::SetReflectionOffset(Ref<Object> aReflection, Ref<Object> reflected) {
    const Ref<Reflection> reflection = aReflection->Get<Reflection>();
    reflection->SetReflectionOffset(reflectionOffset);
    if (const Ref<Entity> entity = reflected->Get<Entity>()) {
        // This replaces the offset set above: a ground offset of 0.1 and an entity offset of 0.2
        // give 0.3. Objects without an Entity keep the ground's offset alone.
        reflection->SetReflectionOffset(reflectionOffset + entity->reflectionOffset);
        reflection->SetReflectionVerticalMirror(entity->reflectionVerticalMirror);
        reflection->SetOffsetOverrides(entity->offsetOverrides);
    }
}

void Reflective::TriggerLeave(Ref<Collider> other) {
    const auto found = reflections.find(other->object);
    if (found == reflections.end()) return;
    if (found->second) found->second->Destroy();
    reflections.erase(found);
}

void Reflective::ShowReflections(bool show) {
    for (const auto& [reflected, reflection] : reflections) {
        if (reflection) reflection->SetActive(show);
    }
}

void Reflective::Destroyed() {
    for (const auto& [reflected, reflection] : reflections) {
        if (reflection) reflection->Destroy();
    }
}

REGISTER_COMPONENT(Reflective, FIELDS(reflectionOffset, reflectionPrefab))
REGISTER_COMPONENT(Water)
