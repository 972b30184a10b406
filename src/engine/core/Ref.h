#pragma once

#include <concepts>
#include <typeinfo>

#include "engine/core/Referable.h"

/// Thrown by `->` on a reference whose target is unset or gone.
class MissingReference;

[[noreturn]] void ThrowMissing(const std::type_info& type, const ReferenceMark& reference, bool wasSet);

/// The one way to keep an object, a component or an asset.
///
///     Ref<Lamp> lamp = object->Get<Lamp>();
///     if (lamp) lamp->Light();
///
/// It tests false from the moment its target is destroyed. `->` stays good until the end of that frame, so that a call
/// in progress can finish; after that it throws MissingReference. Copies are two words and a number: pass by value.
/// A dead reference still equals its copies and keeps its place in a map; it equals nullptr as well.
template <class T>
class Ref : public ReferenceMark {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* target) {
        if (target) *this = Ref(*target);
    }
    Ref(T& target) : ReferenceMark(Identity(target)), pointer(&target) {}
    template <class U>
    requires(!std::same_as<T, U> && std::convertible_to<U*, T*>) Ref(const Ref<U>& other) : ReferenceMark(other), pointer(other.pointer) {}

    explicit operator bool() const { return Exists(); }
    T* operator->() const {
        if (!HasMemory()) ThrowMissing(typeid(T), *this, pointer != nullptr);
        return pointer;
    }
    T& operator*() const { return *operator->(); }

    /// The same target seen as another type, or missing if it is none.
    template <class U>
    Ref<U> As() const {
        return Exists() ? Ref<U>(dynamic_cast<U*>(pointer)) : Ref<U>();
    }

    friend bool operator==(const Ref& a, const Ref& b) { return static_cast<const ReferenceMark&>(a) == static_cast<const ReferenceMark&>(b); }
    friend bool operator==(const Ref& a, std::nullptr_t) { return !a.Exists(); }

private:
    template <class U>
    friend class Ref;
    friend class Copier;

    static const Referable& Identity(T& target) {
        // Interfaces stand beside the component that carries them.
        if constexpr (std::derived_from<T, Referable>) {
            return target;
        } else {
            return dynamic_cast<const Referable&>(target);
        }
    }

    T* pointer = nullptr;
};

template <class T>
struct std::hash<Ref<T>> {
    size_t operator()(const Ref<T>& ref) const { return std::hash<size_t>()(ref.Hash()); }
};
