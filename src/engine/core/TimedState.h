#pragma once

#include <functional>

#include "engine/core/Routine.h"

class Component;

/// A field that tells whether something lasts, and that can't get stuck: it ends when its time is up or when its
/// component is switched off, destroyed or left behind with its scene, whichever comes first, and exactly once.
///
///     TimedState isStunned;
///
///     void Toad::Stun() {
///         stars->SetActive(true);
///         Begin(isStunned, stunSeconds, [this] { stars->SetActive(false); });
///     }
///     void Toad::Frame() {
///         if (isStunned) return;
///
/// Begun again while it lasts, it goes on for the new time and ends the new way; the old end isn't called. `End` ends it
/// early. The component that it is a member of begins it: see Component::Begin.
class TimedState {
public:
    TimedState() = default;
    ~TimedState();
    TimedState(const TimedState&) = delete;
    TimedState& operator=(const TimedState&) = delete;

    operator bool() const { return owner != nullptr; }
    /// Of game time: 0 when it's over, infinite when only `End` or the component ends it.
    float SecondsLeft() const;
    void End();

private:
    friend class Component;

    void SetTimer();
    /// Over, without a word.
    void Leave();
    void Tell(const std::function<void()>& anEnd) const;

    Component* owner = nullptr;
    TimedState* previous = nullptr;
    TimedState* next = nullptr;
    std::function<void()> end;
    Routine timer;
    float endTime = 0;
};
