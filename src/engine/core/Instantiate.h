#pragma once

#include "engine/core/Object.h"

/// Copies an object with everything below it: a template, or one that stands in a scene.
///
///     Ref<Object> puff = Instantiate(deathPoof, Position());
///     Ref<Missile> missile = Instantiate(missileTemplate, Position(), Quaternion::AboutZ(90));
///
/// The source may be given as one of its components; then that component of the copy comes back. The copy has the
/// source's name, is inactive if the source is, and has been created and enabled when this returns. Without a parent it
/// stands at the top of the active scene.
template <class T>
Ref<T> Instantiate(const Ref<T>& source, const Vector3& position, const Quaternion& rotation = {}, Ref<Object> parent = nullptr);

/// The same, with the source's own place in its parent kept.
template <class T>
Ref<T> Instantiate(const Ref<T>& source, Ref<Object> parent = nullptr);

#include "engine/data/Copier.h"

class Instantiation {
public:
    explicit Instantiation(const Object& source, Ref<Object> parent);
    void PlaceAt(const Vector3& position, const Quaternion& rotation);
    void Begin();

    template <class T>
    static Ref<T> Make(Ref<T> source, const Vector3* position, const Quaternion* rotation, Ref<Object> parent) {
        const Object* original;
        if constexpr (std::same_as<T, Object>) {
            original = &*source;
        } else {
            original = &*source->object;
        }
        Instantiation instantiation(*original, parent);
        Copier::Follow(source);
        Copier::Forget(*original);
        if (position) instantiation.PlaceAt(*position, *rotation);
        instantiation.Begin();
        return source;
    }

private:
    Object* copy;
    Object* parent;
};

template <class T>
Ref<T> Instantiate(const Ref<T>& source, const Vector3& position, const Quaternion& rotation, Ref<Object> parent) {
    return Instantiation::Make(source, &position, &rotation, parent);
}
template <class T>
Ref<T> Instantiate(const Ref<T>& source, Ref<Object> parent) {
    return Instantiation::Make(source, nullptr, nullptr, parent);
}
