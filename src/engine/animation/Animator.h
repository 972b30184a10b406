#pragma once

#include <memory>
#include <string>

#include "engine/core/Component.h"
#include "engine/core/Name.h"

class AnimationClip;
class AnimatorPlan;
class AnimatorPlayer;

/// Plays the clips of an animator plan: states, and transitions that depend on parameters.
///
/// All calls are accepted at any time, also on inactive objects. A state or parameter that the plan lacks is logged once
/// and ignored. Clips write to this object and those below it, and call operations of this object's components.
class Animator : public Component {
    COMPONENT(Animator, Component)
public:
    Ref<AnimatorPlan> plan;
    /// May be 0 or negative.
    float speed = 1;
    /// Otherwise going inactive returns to the first state and the plan's parameter values.
    bool keepState = false;
    /// Runs on while game time is stopped.
    bool useRealTime = false;
    /// Off for one that is asked for more than its plan may know.
    bool logsMissing = true;

    void SetBool(Name parameter, bool value);
    void SetInt(Name parameter, int value);
    void SetFloat(Name parameter, float value);
    bool GetBool(Name parameter) const;
    int GetInt(Name parameter) const;
    float GetFloat(Name parameter) const;
    /// Stays set until a transition takes it.
    void SetTrigger(Name parameter);
    void ResetTrigger(Name parameter);

    /// Changes to a state over so many seconds; 0 at once. The current state starts anew.
    void CrossFade(Name state, float seconds = 0);
    /// At once, from a part of its length on: 0 the start, 1 the end.
    void Play(Name state, float from = 0);

    bool IsIn(Name state) const;
    /// "Base Layer.Idle"
    std::string CurrentStatePath() const;
    float CurrentStateLength() const;
    /// How often the current state has run through, with the part of the present round.
    float CurrentStateTime() const;
    Ref<AnimationClip> CurrentClip() const;

    void Enabled() override;
    void FirstFrame() override;
    void Disabled() override;
    Animator();
    ~Animator() override;

private:
    friend class Engine;
    /// Lets all animators of active objects run for this frame.
    static void RunAll();

    /// None without a plan.
    AnimatorPlayer* Player() const;
    mutable std::unique_ptr<AnimatorPlayer> player;
    size_t runningPlace = 0;
    /// Its clips may call operations only after all components made with it had their first frame.
    bool isReady = false;
};
