/*
 * Copies a tree and links it under the given parent or the active scene's top; the pose is set
 * before Begin, so Created already sees it.
 */
#include "engine/core/Instantiate.h"

#include "engine/core/Life.h"
#include "engine/core/Scenes.h"

Instantiation::Instantiation(const Object& source, Ref<Object> aParent) : copy(Copier::Copy(source)), parent(aParent ? &*aParent : &Scenes::TopOfActive()) {
    copy->Link(parent);
}

void Instantiation::PlaceAt(const Vector3& position, const Quaternion& rotation) {
    copy->SetRotation(rotation);
    copy->SetPosition(position);
}

void Instantiation::Begin() { Life::Begin(*copy); }
