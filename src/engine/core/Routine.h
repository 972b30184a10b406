#pragma once

#include <coroutine>
#include <functional>
#include <vector>

#include "engine/core/Ref.h"

class Component;
class RoutineState;

/// A timed behaviour: an operation that can wait.
///
///     Routine Lamp::Flicker() {
///         co_await Seconds(flickerSeconds);
///         ...
///     }
///
/// Calling it starts it: it runs up to its first wait before the call returns. It belongs to the component whose member
/// it is, or, for a static operation, to the component given as first argument. It ends when that component or its
/// object is destroyed or the object goes inactive, and isn't resumed later. On an inactive object nothing runs.
///
/// The value returned is a handle that may be kept, copied or dropped; dropping it doesn't end the routine.
class Routine {
public:
    using promise_type = RoutineState;

    Routine() = default;
    explicit Routine(RoutineState& state);

    bool IsRunning() const { return static_cast<bool>(state); }
    explicit operator bool() const { return IsRunning(); }
    /// Ends it where it waits. Called from inside itself, it ends at its next wait.
    void Stop();
    bool operator==(const Routine&) const = default;

private:
    friend class RoutineState;
    Ref<RoutineState> state;
};

/// What comes first is the component. All else a routine is given must be its own, for it outlives the call.
template <class First, class... Others>
struct std::coroutine_traits<Routine, First, Others...> {
    static_assert(!(std::is_reference_v<Others> || ...), "a routine takes its arguments by value: a reference is dead after its first wait");
    using promise_type = Routine::promise_type;
};

/// What a routine waits for; made by the functions below.
class [[nodiscard("a routine waits with co_await")]] Wait {
public:
    enum class For { GameTime, RealTime, FrameEnd, PhysicsStep, Condition, Routine };

    For what = For::GameTime;
    float seconds = 0;
    std::function<bool()> condition;
    Ref<RoutineState> routine;

    bool await_ready() const { return false; }
    bool await_suspend(std::coroutine_handle<RoutineState> handle);
    void await_resume() const {}
};

/// Seconds of game time, which stand still while time is stopped; 0 or less waits for the next frame.
Wait Seconds(float seconds);
Wait RealSeconds(float seconds);
Wait NextFrame();
/// After everything has been drawn. Several in a row wait for as many frames.
Wait EndOfFrame();
Wait NextPhysicsStep();
/// Looked at once a frame.
Wait Until(std::function<bool()> condition);

/// The engine's side of a running routine.
class RoutineState final : public Referable {
public:
    /// The language hands over what the operation was called with; the component comes first.
    template <class First, class... Others>
    RoutineState(First& first, Others&&...) : RoutineState(OwnerIn(first), 0) {}
    ~RoutineState() override;

    struct Start {
        bool await_ready() const { return ready; }
        void await_suspend(std::coroutine_handle<RoutineState> handle) const { handle.destroy(); }
        void await_resume() const {}
        bool ready;
    };

    Routine get_return_object() { return Routine(*this); }
    Start initial_suspend();
    std::suspend_never final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception();
    Wait await_transform(Wait wait) { return wait; }
    Wait await_transform(const Routine& other);

    std::string Describe() const override;

private:
    friend class Component;
    friend class Routine;
    friend class Wait;
    friend class Routines;

    RoutineState(Component* owner, int);
    static Component* OwnerIn(Component& component) { return &component; }
    template <class T>
    static Component* OwnerIn(const Ref<T>& component) {
        return component ? &*component : nullptr;
    }
    void Stop();

    Component* owner;
    RoutineState* previous = nullptr;
    RoutineState* next = nullptr;
    /// The routines that wait for this one to end.
    std::vector<Ref<RoutineState>> waiting;
    std::function<bool()> condition;
    float dueTime = 0;
    int dueFrame = 0;
    bool suspended = false;
    bool stopped = false;
};
