#include "engine/core/Routine.h"

#include <algorithm>

#include "engine/core/Clock.h"
#include "engine/core/Event.h"
#include "engine/core/Life.h"
#include "engine/core/Log.h"
#include "engine/core/Object.h"
#include "engine/core/Routines.h"

namespace {

/// The routines that wait, by what they wait for. A routine that ends meanwhile leaves a dead reference.
std::vector<Ref<RoutineState>> waiting[6];
/// Routines whose awaited routine has ended.
std::vector<Ref<RoutineState>> released;
}

// Handles

Routine::Routine(RoutineState& state) : state(state) {}

void Routine::Stop() {
    if (state) state->Stop();
}

// Waits

Wait Seconds(float seconds) { return {Wait::For::GameTime, seconds}; }
Wait RealSeconds(float seconds) { return {Wait::For::RealTime, seconds}; }
Wait NextFrame() { return {Wait::For::GameTime, 0}; }
Wait EndOfFrame() { return {Wait::For::FrameEnd}; }
Wait NextPhysicsStep() { return {Wait::For::PhysicsStep}; }
Wait Until(std::function<bool()> condition) { return {Wait::For::Condition, 0, std::move(condition)}; }

Wait RoutineState::await_transform(const Routine& other) { return {Wait::For::Routine, 0, {}, other.state}; }

bool Wait::await_suspend(std::coroutine_handle<RoutineState> handle) {
    RoutineState& state = handle.promise();
    if (state.stopped) {
        // The routine has called Stop on itself: it ends at this co_await.
        handle.destroy();
        return true;
    }
    if (what == For::Routine && !routine) return false;
    state.suspended = true;
    state.dueTime = (what == For::RealTime ? Clock::RealTime() : Clock::Time()) + std::max(seconds, 0.0f);
    state.dueFrame = Clock::FrameCount() + 1;
    state.condition = std::move(condition);
    if (what == For::Routine) {
        routine->waiting.push_back(state);
    } else {
        waiting[static_cast<int>(what)].push_back(state);
    }
    return true;
}

// The routine itself

RoutineState::RoutineState(Component* owner, int) : owner(owner) {
    if (!owner) return;
    next = owner->firstRoutine;
    if (next) next->previous = this;
    owner->firstRoutine = this;
}

RoutineState::~RoutineState() {
    if (owner) (previous ? previous->next : owner->firstRoutine) = next;
    if (next) next->previous = previous;
    // The last one is taken first.
    released.insert(released.end(), waiting.rbegin(), waiting.rend());
}

RoutineState::Start RoutineState::initial_suspend() {
    const bool canRun = owner && owner->object && owner->object->IsActiveInScene();
    // While a scene ends, a component that is already gone may still get a call that would start a routine. That isn't reported.
    const bool isLeaving = owner && Life::IsLeaving(*owner);
    if (!canRun && !isLeaving) Log::Error("A routine can't start on " + (owner ? owner->Describe() : "a missing component") + ": its object is not active.");
    return {canRun};
}

void RoutineState::unhandled_exception() { ReportException(Describe()); }

void RoutineState::Stop() {
    if (suspended) {
        std::coroutine_handle<RoutineState>::from_promise(*this).destroy();
    } else {
        stopped = true;
    }
}

std::string RoutineState::Describe() const { return "a routine of " + (owner ? owner->Describe() : "nothing"); }

void Component::StopRoutines() {
    if (!firstRoutine) return;
    // Ending one may end others that it kept alive.
    std::vector<Ref<RoutineState>> routines;
    for (RoutineState* each = firstRoutine; each; each = each->next) routines.push_back(each);
    for (const Ref<RoutineState>& each : routines) {
        if (each) each->Stop();
    }
    for (TimedState* each = firstState; each; each = each->next) each->SetTimer();
}

// The schedule

void Routines::Resume(const Ref<RoutineState>& routine) {
    routine->suspended = false;
    std::coroutine_handle<RoutineState>::from_promise(*routine).resume();
    // Whoever waited for a routine that ended goes on at once.
    ResumeReleased();
}

void Routines::ResumeReleased() {
    while (!released.empty()) {
        const Ref<RoutineState> next = released.back();
        released.pop_back();
        if (!next) continue;
        if (Life::IsLeaving(*next->owner)) waiting[static_cast<int>(Wait::For::GameTime)].push_back(next);
        else Resume(next);
    }
}

template <class IsDue>
void Routines::ResumeDue(Wait::For what, IsDue isDue) {
    auto& list = waiting[static_cast<int>(what)];
    if (list.empty()) return;
    // New waits go to the list and aren't looked at in this round.
    std::vector<Ref<RoutineState>> round;
    round.swap(list);
    std::vector<Ref<RoutineState>> later;
    for (const Ref<RoutineState>& routine : round) {
        if (!routine) continue;
        // A routine of a destroyed object doesn't go on. Life::Sweep ends it, unless its object was moved out of the destroyed
        // tree by then.
        bool isNow = false;
        try {
            isNow = !Life::IsLeaving(*routine->owner) && isDue(*routine);
        } catch (...) {
            ReportException(routine->Describe());
            routine->Stop();
            continue;
        }
        if (isNow && routine) {
            Resume(routine);
        } else {
            later.push_back(routine);
        }
    }
    list.insert(list.begin(), later.begin(), later.end());
}

void Routines::RunTimed() {
    ResumeReleased();
    const int frame = Clock::FrameCount();
    ResumeDue(Wait::For::GameTime, [=](const RoutineState& each) { return each.dueFrame <= frame && each.dueTime <= Clock::Time(); });
    ResumeDue(Wait::For::RealTime, [=](const RoutineState& each) { return each.dueFrame <= frame && each.dueTime <= Clock::RealTime(); });
    ResumeDue(Wait::For::Condition, [](const RoutineState& each) { return each.condition(); });
}

void Routines::RunAfterPhysicsStep() {
    ResumeDue(Wait::For::PhysicsStep, [](const RoutineState&) { return true; });
}

void Routines::RunAtFrameEnd() {
    ResumeDue(Wait::For::FrameEnd, [](const RoutineState&) { return true; });
}
