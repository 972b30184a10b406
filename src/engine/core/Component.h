#pragma once

#include <concepts>
#include <functional>

#include "engine/core/Pool.h"
#include "engine/core/Ref.h"
#include "engine/core/Routine.h"
#include "engine/core/TimedState.h"
#include "engine/maths/Vector3.h"

class Collider;
class ComponentType;
class DataNode;
class Object;
class ObjectReader;
template <class T>
class TypeDescription;

/// First line of every component class:
///
///     class Lamp : public StaticEntity {
///         COMPONENT(Lamp, StaticEntity)
///     public:
///         float flickerSeconds = 0.2f;
///         Ref<Sprite> litSprite;
///         void Light();
///         void FirstFrame() override;
///     };
///
/// Its source file ends with REGISTER_COMPONENT (see engine/data/Register.h). `Base` names the parent class:
/// only the most derived version of a call runs, so `Base::FirstFrame()` is called where the parent's is wanted.
/// Where it isn't, a comment in that place names it and says why: the tests look for one or the other.
#define COMPONENT(Class, Parent)                                     \
    NEAREST_PARENT_(Class)                                           \
public:                                                              \
    static ComponentType classType;                                  \
    const ComponentType& Type() const override { return classType; } \
    using Self = Class;                                              \
                                                                     \
protected:                                                           \
    using Base = Parent;                                             \
                                                                     \
private:                                                             \
    friend class TypeDescription<Class>;                             \
    static void DescribeType(TypeDescription<Class>& type);

/// Never defined, only looked up: of all parents of `Asking` that declare one, the compiler picks the nearest. So a
/// class that names the wrong parent is found where it is registered.
#define NEAREST_PARENT_(Class) \
    template <class Asking>    \
    requires(!std::same_as<Asking, Class>) friend Class* NearestParent(Class*, const Asking*);

/// Something an object can do or be. The engine makes the calls below; each is optional, and an exception in one of
/// them ends that call only.
class Component : public Referable {
    NEAREST_PARENT_(Component)
public:
    using Self = Component;
    static ComponentType classType;
    virtual const ComponentType& Type() const = 0;

    /// The object this belongs to. Unset for a component made by hand with no object.
    const Ref<Object> object;

    // Life. `Created` runs once, before everything else but field values and calls from others. `FirstFrame` runs once,
    // when all objects made together stand, before any of the calls further down.
    virtual void Created() {}
    virtual void Enabled() {}
    virtual void FirstFrame() {}
    virtual void Disabled() {}
    virtual void Destroyed() {}

    // Time.
    virtual void Frame() {}
    virtual void LateFrame() {}
    virtual void PhysicsStep() {}

    // Touch. `other` is the exact collider met. Triggers call the objects of both colliders; solid contacts also call
    // the objects of their bodies.
    virtual void TriggerEnter(Ref<Collider> other);
    virtual void TriggerStay(Ref<Collider> other);
    virtual void TriggerLeave(Ref<Collider> other);
    virtual void ContactBegin(Ref<Collider> other);
    virtual void ContactStay(Ref<Collider> other);
    virtual void ContactEnd(Ref<Collider> other);

    // The application as a whole.
    virtual void ApplicationFocus(bool) {}
    virtual void ApplicationPause(bool) {}
    virtual void ApplicationQuit() {}

    /// Values that this class wants in place of its parents' defaults when it is placed in a scene or template. The
    /// authored values come after. Not called for components added by code.
    virtual void AuthoringDefaults() {}
    /// What data says of this component has just been read; `written` holds it. Whoever brings objects of its own along
    /// has `reader` read them now, so that the rest of the file can refer to them.
    virtual void Authored(const DataNode& written, ObjectReader& reader);

    bool IsEnabled() const { return enabled; }
    void SetEnabled(bool value);
    /// Enabled, on an active object, and not destroyed.
    bool IsRunning() const { return running && !leaving; }
    /// Takes this component off its object at the end of the frame; the object stays.
    void Destroy();

    // Shorthands for the own object.
    Vector3 Position() const;
    void SetPosition(const Vector3& position);
    /// Keeps the depth.
    void SetPosition(Vector2 position);
    template <class T>
    Ref<T> Get() const;

    /// Calls `action` after so many seconds of game time, as a routine of this component.
    Routine After(float seconds, std::function<void()> action);
    /// The same, instead of what `timer` waits for now.
    void After(Routine& timer, float seconds, std::function<void()> action);
    /// Ends all routines that run on this component. Its states go on.
    void StopRoutines();

    /// Begins a state of this component that lasts so many seconds of game time, or ends with the component's being
    /// switched off. Whatever has to be put right again belongs into `end`: it is called exactly once, and at once on a
    /// component that is off, where it can't start routines. Without a time, the state lasts until it is ended.
    ///
    ///     Begin(isStunned, stunSeconds);
    ///     Begin(isCarrying, [this] { load->Drop(); });
    void Begin(TimedState& state, float seconds, std::function<void()> end = {});
    void Begin(TimedState& state, std::function<void()> end = {});

    std::string Describe() const override;

    static void* operator new(size_t size) { return Pool::Take(size); }
    static void operator delete(void* memory, size_t size) { Pool::Give(memory, size); }

protected:
    Component();
    ~Component() override;

private:
    friend class Collider;
    friend class Object;
    friend class Life;
    friend class RoutineState;
    friend class TimedState;
    friend class ComponentType;
    friend class Copier;
    friend class ObjectReader;

    /// The same as `object`, without the check: the engine uses it while its memory stands.
    Object* owner = nullptr;
    const ComponentType* type = nullptr;
    void EnterScene(uint32_t number);
    void LeaveScene();
    void EndStates();

    bool enabled : 1 = true;
    bool created : 1 = false;
    bool running : 1 = false;
    bool started : 1 = false;
    bool leaving : 1 = false;
    bool doomed : 1 = false;
    /// Gets the calls of time and touch: running, started, not leaving.
    bool callable : 1 = false;
    /// Places in the lists of Frame, LateFrame and PhysicsStep calls.
    uint32_t callPlaces[3] = {};
    /// Rises with each thing that enters the game. 0: not in a scene.
    uint32_t number = 0;

    Component* nextOnObject = nullptr;
    Component* previousOfType = nullptr;
    Component* nextOfType = nullptr;
    RoutineState* firstRoutine = nullptr;
    TimedState* firstState = nullptr;
};

#include "engine/core/Object.h"
