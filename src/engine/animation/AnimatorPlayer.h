#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "engine/animation/Animator.h"
#include "engine/animation/AnimatorPlan.h"
#include "engine/animation/Track.h"

class StateBehaviour;
struct ClipEvent;

/// The running side of an animator: the state it is in, and what that writes and calls.
class AnimatorPlayer {
public:
    explicit AnimatorPlayer(Animator& animator);
    ~AnimatorPlayer();

    /// Takes over another plan from its start.
    void Use(Ref<AnimatorPlan> plan);
    /// Back to the first state and the plan's values.
    void Reset();
    /// Ends what the state behaviours have begun.
    void EndWork();
    void Run(float seconds);
    /// Shows the state it is about to begin with, without beginning.
    void ShowStart();

    double Get(Name parameter) const;
    void Set(Name parameter, double value);
    void Ask(Name state, float fade, float from);
    /// The state it is in, or is about to enter.
    const AnimatorPlan::State& CurrentState() const;
    Ref<AnimationClip> Clip();
    double Rounds() const { return wanted ? wanted->from : rounds; }
    const Ref<AnimatorPlan>& Plan() const { return plan; }

private:
    /// Logs a missing one.
    size_t FindParameter(Name parameter) const;

    struct Change {
        size_t state = 0;
        float fade = 0;
        float from = 0;
    };
    /// A property's place on the real objects, found when a state that needs it begins.
    struct Target {
        Ref<Object> object;
        Ref<Component> component;
        void* field = nullptr;
        bool isSought = false;
        /// What it was when the present state began to fade in.
        Numbers before;
    };

    /// A stretch of the frame that is played in one state, and the way out at its end, if there is one.
    struct Stretch {
        const AnimatorPlan::Way* way;
        double seconds;
        double until;
    };
    Stretch NextStretch(double seconds) const;
    bool IsOpen(const AnimatorPlan::Way& way, bool isAnytime) const;
    void TakeTriggers(const AnimatorPlan::Way& way);
    void Enter(const Change& change);
    void Advance(const Stretch& stretch);
    void RaiseEvents(double until, bool isLeaving);
    void Raise(const ClipEvent& event);
    template <class Call>
    void TellBehaviours(const char* name, Call call);
    /// A call has ended this run: the animator was reset, switched off or destroyed.
    bool IsStopped() const { return isInterrupted || !animator.IsRunning(); }

    double RoundsASecond() const;
    void ChooseClip(const AnimatorPlan::State& state);
    void Show();
    bool Find(size_t property);
    Numbers Read(size_t property) const;
    void Write(size_t property, const Numbers& numbers);
    void Write(size_t property, const void* value);

    Animator& animator;
    Ref<AnimatorPlan> plan;
    std::vector<double> values;
    std::vector<Target> targets;
    /// For each state that has been entered.
    std::vector<std::vector<std::unique_ptr<StateBehaviour>>> behaviours;
    /// Those of an earlier plan, kept while one of them may be calling.
    std::vector<std::vector<std::unique_ptr<StateBehaviour>>> former;

    size_t state = AnimatorPlan::None;
    std::optional<Change> wanted;
    double rounds = 0;
    /// The state has begun and none of its time has passed: what is marked at its very start is still to come.
    bool isFresh = false;
    bool isShown = false;
    bool isInterrupted = false;
    float fade = 0;
    float faded = 0;

    /// The clip of the direction that is shown.
    size_t nearest = 0;
};
