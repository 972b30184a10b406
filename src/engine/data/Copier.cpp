/*
 * Duplicates a tree of objects in two passes. CopyTree builds the objects and components and
 * leaves in the sources pointers to their counterparts; CopyFields then copies the field values,
 * when those pointers can lead references into the new tree. The pointers outlive Copy, so the
 * caller has to end the work with Forget.
 */
#include "engine/data/Copier.h"

#include <cstring>

#include "engine/core/ComponentType.h"
#include "engine/core/Object.h"

Object* Copier::Copy(const Object& source) {
    Object* const copy = CopyTree(source);
    // Only now is every target of a reference there.
    CopyFields(source);
    return copy;
}

Object* Copier::CopyTree(const Object& source) {
    auto* const copy = new Object(source.name);
    const_cast<Object&>(source).copy = copy;
    copy->tag = source.tag;
    copy->layer = source.layer;
    copy->active = source.active;
    copy->position = source.position;
    copy->rotation = source.rotation;
    copy->scale = source.scale;
    for (Component* each = source.firstComponent; each; each = each->nextOnObject) {
        if (each->doomed) continue;
        Component* const component = copy->Attach(*each->type);
        component->enabled = each->enabled;
        each->copy = component;
    }
    for (const Object* child = source.firstChild; child; child = child->next) {
        if (!child->doomed) CopyTree(*child)->Link(copy);
    }
    return copy;
}

void Copier::CopyFields(const Object& source) {
    for (Component* each = source.firstComponent; each; each = each->nextOnObject) {
        // The pointer set by CopyTree tells which components take part; one without it is skipped.
        if (each->copy) CopyFields(static_cast<Component&>(*each->copy), *each);
    }
    for (const Object* child = source.firstChild; child; child = child->next) {
        if (!child->doomed) CopyFields(*child);
    }
}

void FieldKind::Copy(void* to, const void* from) const {
    // A kind without a copy function of its own is copied as bytes, so its type must be trivially
    // copyable.
    if (copy) copy(to, from);
    else std::memcpy(to, from, size);
}

void Copier::CopyFields(Component& to, const Component& from) {
    to.AuthoringDefaults();
    for (const Field& field : from.type->fields) field.kind->Copy(field.In(to), field.In(from));
}

void Copier::Forget(const Object& source) {
    const_cast<Object&>(source).copy = nullptr;
    // Doomed components and children are covered too, unlike in the copying passes.
    for (Component* each = source.firstComponent; each; each = each->nextOnObject) each->copy = nullptr;
    for (const Object* child = source.firstChild; child; child = child->next) Forget(*child);
}
