#include "engine/core/TimedState.h"

#include <algorithm>
#include <limits>
#include <utility>

#include "engine/core/Clock.h"
#include "engine/core/Component.h"
#include "engine/core/Guarded.h"
#include "engine/core/Object.h"

namespace {
constexpr float Endless = std::numeric_limits<float>::infinity();
/// Those whose end is being told now.
std::vector<const TimedState*> ending;
}

TimedState::~TimedState() { Leave(); }

float TimedState::SecondsLeft() const { return owner ? std::max(endTime - Clock::Time(), 0.0f) : 0; }

void TimedState::End() {
    if (!owner) return;
    // Cleared before `end` is called, because that may begin this same state again.
    Leave();
    Tell(std::exchange(end, nullptr));
}

void TimedState::Tell(const std::function<void()>& anEnd) const {
    if (!anEnd) return;
    ending.push_back(this);
    try {
        anEnd();
    } catch (...) {
        ending.pop_back();
        throw;
    }
    ending.pop_back();
}

void TimedState::Leave() {
    timer.Stop();
    if (!owner) return;
    (previous ? previous->next : owner->firstState) = next;
    if (next) next->previous = previous;
    owner = nullptr;
    previous = next = nullptr;
}

void TimedState::SetTimer() {
    timer.Stop();
    if (endTime < Endless) timer = owner->After(SecondsLeft(), [this] { End(); });
}

void Component::Begin(TimedState& state, std::function<void()> end) { Begin(state, Endless, std::move(end)); }

void Component::Begin(TimedState& state, float seconds, std::function<void()> end) {
    // Components of a scene that is just starting aren't running yet, but count as on.
    const bool isOn = enabled && !leaving && (running || !created) && owner->IsActiveInScene();
    if (!isOn) {
        state.Leave();
        // A component that is off ends the state at once. If that end begins the same state again, this would never return.
        if (std::find(ending.begin(), ending.end(), &state) == ending.end()) state.Tell(end);
        return;
    }
    if (!state) {
        state.owner = this;
        state.next = firstState;
        if (firstState) firstState->previous = &state;
        firstState = &state;
    }
    state.end = std::move(end);
    state.endTime = Clock::Time() + seconds;
    state.SetTimer();
}

void Component::EndStates() {
    while (firstState) Guarded(*this, "the end of a state", [this] { firstState->End(); });
}
