/*
 * Keeps a list of the enabled animators and lets each run through its AnimatorPlayer once a round.
 * The player is made when first needed and does the actual work: parameters, requests for states
 * and questions about the current one are passed on to it. Disabled leaves a null in the list
 * instead of removing the entry, because a clip event may switch an animator off while RunAll is
 * walking through.
 */
#include "engine/animation/Animator.h"

#include "engine/animation/AnimationClip.h"
#include "engine/animation/AnimatorPlayer.h"
#include "engine/core/Clock.h"
#include "engine/data/Register.h"

namespace {
/// Those of active objects. One that stops leaves a gap until the next round.
std::vector<Animator*> animators;
}

REGISTER_COMPONENT(Animator, FIELDS(plan, speed, keepState, useRealTime), ORDER(1000))

Animator::Animator() = default;
Animator::~Animator() = default;

// Getters may be the first to need the player, so it is made even in a const call. Comparing the
// plans lets a newly assigned one take effect at the next call.
AnimatorPlayer* Animator::Player() const {
    if (!plan) return nullptr;
    if (!player) player = std::make_unique<AnimatorPlayer>(const_cast<Animator&>(*this));
    if (player->Plan() != plan) player->Use(plan);
    return player.get();
}

void Animator::Enabled() {
    // Taken before the push, so it is the index of the new entry, by which Disabled finds it.
    runningPlace = animators.size();
    animators.push_back(this);
}

void Animator::FirstFrame() { isReady = true; }

void Animator::Disabled() {
    animators[runningPlace] = nullptr;
    if (!player || object->IsActiveInScene()) return;
    player->EndWork();
    // Not when this component alone is switched off. By now the other components of the object are off too, so nothing they set
    // as they stop is left over.
    if (!keepState) player->Reset();
}

void Animator::RunAll() {
    // Closing the gaps moves entries, so all places are numbered anew before anything runs that
    // could disable an animator.
    std::erase(animators, nullptr);
    for (size_t i = 0; i < animators.size(); ++i) animators[i]->runningPlace = i;
    // Those that a clip event brings into the scene come in the same round.
    for (size_t i = 0; i < animators.size(); ++i) {
        // Fetched by index each time, since an animator that joins during the round can make the
        // vector move its storage.
        const Animator* const animator = animators[i];
        AnimatorPlayer* const player = animator ? animator->Player() : nullptr;
        if (!player || !animator->IsRunning()) continue;
        if (animator->isReady) {
            player->Run(animator->useRealTime ? Clock::RealFrameTime() : Clock::FrameTime());
        } else {
            player->ShowStart();
        }
    }
}

// Without a plan nothing is known and nothing happens.

void Animator::SetFloat(Name parameter, float value) {
    if (AnimatorPlayer* const own = Player()) own->Set(parameter, value);
}
void Animator::SetBool(Name parameter, bool value) {
    if (AnimatorPlayer* const own = Player()) own->Set(parameter, value);
}
void Animator::SetInt(Name parameter, int value) {
    if (AnimatorPlayer* const own = Player()) own->Set(parameter, value);
}
void Animator::SetTrigger(Name parameter) { SetBool(parameter, true); }
void Animator::ResetTrigger(Name parameter) { SetBool(parameter, false); }

// Goes through the number, so a parameter of 0.5 is true here but 0 from GetInt.
bool Animator::GetBool(Name parameter) const { return GetFloat(parameter) != 0; }
int Animator::GetInt(Name parameter) const {
    const AnimatorPlayer* const own = Player();
    return own ? static_cast<int>(own->Get(parameter)) : 0;
}
float Animator::GetFloat(Name parameter) const {
    const AnimatorPlayer* const own = Player();
    return own ? static_cast<float>(own->Get(parameter)) : 0;
}

void Animator::CrossFade(Name state, float seconds) {
    if (AnimatorPlayer* const own = Player()) own->Ask(state, seconds, 0);
}
void Animator::Play(Name state, float from) {
    if (AnimatorPlayer* const own = Player()) own->Ask(state, 0, from);
}

bool Animator::IsIn(Name state) const {
    const AnimatorPlayer* const own = Player();
    if (!own) return false;
    const size_t found = plan->FindState(state);
    // The current state lies in the plan's own list, so equal addresses mean the same state. None
    // is no index and must be ruled out first.
    return found != AnimatorPlan::None && &plan->States()[found] == &own->CurrentState();
}
// FindState takes this prefix off again, so the result can be handed to Play or IsIn.
std::string Animator::CurrentStatePath() const { return Player() ? "Base Layer." + Player()->CurrentState().name.Text() : ""; }
// A clip of 0.6 seconds in a state with speed 2 gives 0.3. The animator's own speed isn't counted.
float Animator::CurrentStateLength() const { return Player() ? CurrentClip()->Length() / Player()->CurrentState().speed : 0; }
float Animator::CurrentStateTime() const { return Player() ? static_cast<float>(Player()->Rounds()) : 0; }
Ref<AnimationClip> Animator::CurrentClip() const { return Player() ? Player()->Clip() : nullptr; }
