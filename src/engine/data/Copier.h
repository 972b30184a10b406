#pragma once

#include "engine/core/Event.h"
#include "engine/core/Ref.h"

class Component;
class Object;

/// Copies a tree of objects. References inside the tree come to point into the copy; all others stay.
class Copier {
public:
    static Object* Copy(const Object& source);

    template <class T>
    static void Follow(Ref<T>& reference) {
        Referable* target = reference.Target();
        if (!target || !target->copy) return;
        // The copy has the same class, so the part that T names lies at the same distance.
        const auto distance = reinterpret_cast<char*>(const_cast<std::remove_const_t<T>*>(reference.pointer)) - reinterpret_cast<char*>(target);
        T* pointer = reinterpret_cast<T*>(reinterpret_cast<char*>(target->copy) + distance);
        static_cast<ReferenceMark&>(reference) = ReferenceMark(*target->copy);
        reference.pointer = pointer;
    }
    template <class... Arguments>
    static void Follow(Event<Arguments...>& event);

    /// Gives a component the authored values of another one of its class.
    static void CopyFields(Component& to, const Component& from);

    /// Ends the copy: the source no longer leads to it.
    static void Forget(const Object& source);

private:
    static Object* CopyTree(const Object& source);
    static void CopyFields(const Object& source);
};
