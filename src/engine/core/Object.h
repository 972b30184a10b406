#pragma once

#include <type_traits>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Name.h"
#include "engine/maths/Matrix.h"

class Scene;

/// A thing in a scene: a name, a place in space, children and components.
///
/// References come back unset when nothing was found. Lists are copies: the scene may change while one is walked.
class Object final : public Referable {
public:
    /// Makes an empty object in the active scene, or under a parent.
    static Ref<Object> Make(Name name, Ref<Object> parent = nullptr);

    // Who it is.
    const std::string& GetName() const { return name.Text(); }
    void SetName(Name value);
    bool HasTag(Name value) const { return tag == value; }
    void SetTag(Name value);
    /// Physics layer; see Layers for names. A change acts on existing contacts at once.
    int GetLayer() const { return layer; }
    void SetLayer(int value);

    // Whether it takes part. An inactive object takes its whole subtree out of the game.
    bool IsActive() const { return active; }
    bool IsActiveInScene() const { return activeInScene && !leaving; }
    void SetActive(bool value);
    /// Refs to it read as missing at once; it and its children go at the end of the frame.
    void Destroy();
    /// Keeps a parentless object through all scene loads.
    void SurviveSceneLoads();
    /// The scene it stands in; none for templates.
    Ref<Scene> GetScene() const;

    // Where it is. Local values are relative to the parent; scale is local.
    Vector3 Position() const { return World().origin; }
    void SetPosition(const Vector3& position);
    /// Keeps the depth.
    void SetPosition(Vector2 position);
    Quaternion Rotation() const;
    void SetRotation(const Quaternion& rotation);
    /// Degrees about z, 0 to 360.
    float Angle() const { return Rotation().Angles().z; }
    void SetAngle(float degrees) { SetRotation(Quaternion::AboutZ(degrees)); }

    const Vector3& LocalPosition() const { return position; }
    void SetLocalPosition(const Vector3& value);
    const Quaternion& LocalRotation() const { return rotation; }
    void SetLocalRotation(const Quaternion& value);
    const Vector3& Scale() const { return scale; }
    void SetScale(const Vector3& value);
    /// Size in the scene along the own axes; negative where mirrored.
    Vector3 WorldScale() const;

    const Matrix& World() const {
        if (poseChanged) UpdateWorld();
        return world;
    }
    Vector3 ToWorld(const Vector3& localPoint) const { return World().Point(localPoint); }
    Vector3 ToLocal(const Vector3& worldPoint) const { return World().Inverse().Point(worldPoint); }

    // Family.
    Ref<Object> Parent() const;
    /// Keeps place, rotation and size in the scene unless told otherwise. No parent: top of the scene.
    void SetParent(Ref<Object> parent, bool keepWorldPose = true);
    void MoveToFront();
    int ChildCount() const { return childCount; }
    Ref<Object> Child(int index) const;
    /// The direct child of that name or path ("Icon/Frame"), inactive ones included.
    Ref<Object> Child(std::string_view path) const;
    Ref<Object> ChildByTag(Name tag) const;
    std::vector<Ref<Object>> Children() const;
    /// This one and everything below it, each parent before its children.
    std::vector<Ref<Object>> Tree() const;
    int SiblingIndex() const;
    bool IsInside(Ref<Object> ancestor) const;
    /// Rises whenever an object or component in this one's tree comes, goes or has its object switched on or off. Whoever
    /// keeps a list of what he found there sees by it that the list is old.
    uint32_t TreeChanges() const { return treeChanges; }

    // Components, by class, base class or interface.
    template <class T>
    Ref<T> Get() const;
    template <class T>
    std::vector<Ref<T>> GetAll() const;
    /// The first in this object and below; active objects only unless told otherwise.
    template <class T>
    Ref<T> GetBelow(bool inactiveToo = false) const;
    template <class T>
    std::vector<Ref<T>> GetAllBelow(bool inactiveToo = false) const;
    /// The nearest on this object or its ancestors.
    template <class T>
    Ref<T> GetAbove() const;
    template <class T>
    Ref<T> Add();
    Ref<Component> Add(const ComponentType& type);

    // The whole game: active objects of all loaded scenes, in the order they were made.
    static Ref<Object> Find(Name name);
    static Ref<Object> FindByTag(Name tag);
    static std::vector<Ref<Object>> FindAllByTag(Name tag);
    template <class T>
    static Ref<T> FindAny();
    template <class T>
    static std::vector<Ref<T>> FindAll(bool inactiveToo = false);

    /// "Lamp in Yard/House".
    std::string Describe() const override;

    static void* operator new(size_t size) { return Pool::Take(size); }
    static void operator delete(void* memory, size_t size) { Pool::Give(memory, size); }

private:
    friend class Component;
    friend class Copier;
    friend class Life;
    friend class Scene;
    friend class ObjectReader;
    friend class Instantiation;
    friend class MovedObjects;
    friend class Scenes;

    explicit Object(Name name);
    ~Object() override;

    /// What a search looks for: a component class by its number, anything else by a cast.
    struct Wanted {
        const ComponentType* type;
        bool (*matches)(Component&);
    };
    template <class T>
    static Wanted Want();
    static bool Matches(const Component& component, const Wanted& wanted);
    Component* First(const Wanted& wanted) const;
    Component* FirstBelow(const Wanted& wanted, bool inactiveToo) const;
    Component* FirstAbove(const Wanted& wanted) const;
    void Collect(const Wanted& wanted, std::vector<Component*>& found) const;
    void CollectBelow(const Wanted& wanted, bool inactiveToo, std::vector<Component*>& found) const;
    static Component* FindFirst(const Wanted& wanted);
    static void FindEvery(const Wanted& wanted, bool inactiveToo, std::vector<Component*>& found);
    template <class T>
    static Ref<T> Cast(Component* component);
    template <class T>
    static std::vector<Ref<T>> CastAll(const std::vector<Component*>& components);

    void EnterScene(uint32_t number);
    void LeaveScene();
    void Link(Object* parent);
    void Unlink();
    void Link(Component& component);
    void Unlink(Component& component);
    Component* Attach(const ComponentType& type);
    void TreeChanged();
    void PoseChanged();
    void UpdateWorld() const;
    void ListAsMoved();
    /// The parent as others see it: the object that holds all parentless ones of a scene doesn't count.
    Object* Above() const { return parent && (parent->parent || !parent->scene) ? parent : nullptr; }

    Name name;
    Name tag;
    int layer = 0;
    int childCount = 0;
    /// Rises with each thing that enters the game. 0: not in a scene.
    uint32_t number = 0;
    uint32_t namePlace = 0;
    uint32_t tagPlace = 0;
    uint32_t treeChanges = 0;

    bool active : 1 = true;
    bool activeInScene : 1 = false;
    bool doomed : 1 = false;
    /// It or an ancestor was destroyed; gone at the end of the frame unless it moves elsewhere.
    bool leaving : 1 = false;
    /// Some collider or body wants to know when this object changes.
    bool watched : 1 = false;
    bool listedAsMoved : 1 = false;
    /// Some component of it has calls for triggers or contacts.
    bool hearsTouch : 1 = false;
    /// Some component of it has calls for touches that last.
    bool hearsStay : 1 = false;
    mutable bool poseChanged = true;

    Vector3 position;
    Quaternion rotation;
    Vector3 scale{1, 1, 1};
    mutable Matrix world;

    Scene* scene = nullptr;
    Object* parent = nullptr;
    Object* firstChild = nullptr;
    Object* lastChild = nullptr;
    Object* previous = nullptr;
    Object* next = nullptr;
    Component* firstComponent = nullptr;
    Component* lastComponent = nullptr;
};

template <class T>
Object::Wanted Object::Want() {
    if constexpr (std::derived_from<T, Component>) {
        static_assert(std::same_as<typename T::Self, T>, "This class lacks its COMPONENT line.");
        return {&T::classType, nullptr};
    } else {
        return {nullptr, [](Component& component) { return dynamic_cast<T*>(&component) != nullptr; }};
    }
}

template <class T>
Ref<T> Object::Cast(Component* component) {
    if (!component) return nullptr;
    if constexpr (std::derived_from<T, Component>) {
        return static_cast<T*>(component);
    } else {
        return dynamic_cast<T*>(component);
    }
}

template <class T>
std::vector<Ref<T>> Object::CastAll(const std::vector<Component*>& components) {
    std::vector<Ref<T>> result;
    result.reserve(components.size());
    for (Component* component : components) result.push_back(Cast<T>(component));
    return result;
}

template <class T>
Ref<T> Object::Get() const {
    return Cast<T>(First(Want<T>()));
}
template <class T>
std::vector<Ref<T>> Object::GetAll() const {
    std::vector<Component*> found;
    Collect(Want<T>(), found);
    return CastAll<T>(found);
}
template <class T>
Ref<T> Object::GetBelow(bool inactiveToo) const {
    return Cast<T>(FirstBelow(Want<T>(), inactiveToo));
}
template <class T>
std::vector<Ref<T>> Object::GetAllBelow(bool inactiveToo) const {
    std::vector<Component*> found;
    CollectBelow(Want<T>(), inactiveToo, found);
    return CastAll<T>(found);
}
template <class T>
Ref<T> Object::GetAbove() const {
    return Cast<T>(FirstAbove(Want<T>()));
}
template <class T>
Ref<T> Object::Add() {
    return Cast<T>(&*Add(T::classType));
}
template <class T>
Ref<T> Object::FindAny() {
    return Cast<T>(FindFirst(Want<T>()));
}
template <class T>
std::vector<Ref<T>> Object::FindAll(bool inactiveToo) {
    std::vector<Component*> found;
    FindEvery(Want<T>(), inactiveToo, found);
    return CastAll<T>(found);
}

template <class T>
Ref<T> Component::Get() const {
    return object->Get<T>();
}
