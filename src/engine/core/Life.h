#pragma once

#include <vector>

class Collider;
class Component;
class ComponentType;
class Object;
template <class T>
class Ref;

/// Makes the calls that components get, and keeps the lists they need. Only the engine uses it.
class Life {
public:
    /// New trees enter the running game: their components are created and enabled, by the order of their classes and
    /// then from the top down.
    static void Begin(const std::vector<Object*>& tops);
    static void Begin(Object& top);
    static void Begin(Component& component);
    /// The tree's activity may have changed: brings every component in line.
    static void UpdateActivity(Object& top);
    /// It has another parent, and may be on its way out with that one, or no longer.
    static void FollowParent(Object& object);

    static void RunFirstFrames();
    static void CallFrames();
    static void CallLateFrames();
    static void CallPhysicsSteps();
    struct TouchCall {
        void (Component::*call)(Ref<Collider> other);
        const char* name;
    };
    /// Tells an object's components about a touch, disabled ones too.
    static void CallTouch(Object& object, const TouchCall& touch, const Ref<Collider>& other);
    /// Whether any component would listen.
    static bool HearsTouch(const Object& object);
    static bool HearsStay(const Object& object);
    static void TellFocus(bool hasFocus);
    static void TellPause(bool isPaused);
    static void TellQuit();

    static void Doom(Object& object);
    static void Doom(Component& component);
    /// Gives what was destroyed its last calls and frees it.
    static void Sweep();

    /// Destroyed, or below something destroyed.
    static bool IsLeaving(const Component& component);
    /// Starts or stops a component as its flags and its object's activity want it.
    static void Refresh(Component& component);
    /// Its object goes inactive: so do the states and routines that it has begun.
    static void EndWork(Component& component);

private:
    static void Enter(Object& object);
    static void UpdateFlags(Object& object, bool parentActive);
    static void UpdateLeaving(Object& top);
    static void Gather(const Object& object, std::vector<Component*>& components);
    static void Create(Component& component);
    static void StartRunning(Component& component);
    static void StopRunning(Component& component);
    static void End(Component& component);
    static void Free(Object& object);
    static void Free(Component& component);
    template <auto operation>
    static void Call(int call, const char* name);
};
