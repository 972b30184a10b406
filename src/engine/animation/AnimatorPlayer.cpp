/*
 * Plays one animator's plan: it keeps the parameter values, the present state and how many rounds
 * of its clip have passed. Run cuts a frame into stretches: a pending change is entered,
 * NextStretch finds how far the state plays, Advance goes there and raises the clip's events, and
 * a way out becomes the next pending change; the pose is written once, at the end. Events and
 * behaviours can call back into the player, so IsStopped and `wanted` are looked at again after
 * such calls. Use has to come first, because the plan is read without a check.
 */
#include "engine/animation/AnimatorPlayer.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/animation/AnimationClip.h"
#include "engine/animation/StateBehaviour.h"
#include "engine/core/Guarded.h"
#include "engine/core/Life.h"
#include "engine/core/Log.h"
#include "engine/data/Copier.h"
#include "engine/maths/Maths.h"

namespace {

/// A plan whose states lead to one another without end shows as flicker instead of stopping the game.
constexpr int MostChangesAFrame = 8;
/// What a state lasts whose clip has no length: a marker, or a pose.
constexpr double ShortestLength = 0.001;

// Never zero, so that rates and event times can be divided by it. At speed 1 a clip without length
// runs through 1000 times a second.
double LengthOf(const AnimationClip& clip) { return std::max(static_cast<double>(clip.Length()), ShortestLength); }
}

AnimatorPlayer::AnimatorPlayer(Animator& animator) : animator(animator) {}
AnimatorPlayer::~AnimatorPlayer() = default;

// The plan must not be null. Behaviours are moved aside instead of destroyed, because the call to
// this may come from one of them. The new lists run parallel to the plan's states and properties;
// a state's list stays empty until TellBehaviours first needs it.
void AnimatorPlayer::Use(Ref<AnimatorPlan> aPlan) {
    plan = aPlan;
    std::move(behaviours.begin(), behaviours.end(), std::back_inserter(former));
    behaviours.clear();
    behaviours.resize(plan->States().size());
    targets.assign(plan->Properties().size(), {});
    Reset();
}

// No StateExit is called, and the behaviours' copies stay with whatever their fields hold by now.
// May be called in the middle of Run.
void AnimatorPlayer::Reset() {
    values.clear();
    for (const AnimatorPlan::Parameter& each : plan->Parameters()) values.push_back(each.start);
    state = AnimatorPlan::None;
    wanted.reset();
    rounds = 0;
    nearest = 0;
    isShown = false;
    // Makes IsStopped true for a Run that is still under way, so that it returns before it uses
    // `state`, which is no valid index now.
    isInterrupted = true;
}

void AnimatorPlayer::EndWork() {
    for (const auto& ofState : behaviours) {
        for (const auto& each : ofState) Life::EndWork(*each);
    }
}

// Questions and wishes

size_t AnimatorPlayer::FindParameter(Name parameter) const {
    // IsNews is asked last because asking marks the name as known: while logsMissing is off, a
    // name isn't used up and can still be reported later.
    const size_t found = plan->FindParameter(parameter);
    if (found == AnimatorPlan::None && animator.logsMissing && plan->IsNews(parameter))
        Log::Warning(plan->GetName() + " has no parameter \"" + parameter.Text() + "\".");
    return found;
}

double AnimatorPlayer::Get(Name parameter) const {
    const size_t found = FindParameter(parameter);
    return found != AnimatorPlan::None ? values[found] : 0;
}

void AnimatorPlayer::Set(Name parameter, double value) {
    const size_t found = FindParameter(parameter);
    if (found != AnimatorPlan::None) values[found] = value;
}

// Only notes the wish, and a later one replaces it. Run enters the state, in the same frame if an
// event or a behaviour asked. `from` counts in rounds: 0.5 starts in the middle of the clip.
void AnimatorPlayer::Ask(Name name, float fadeSeconds, float from) {
    const size_t found = plan->FindState(name);
    if (found != AnimatorPlan::None) {
        wanted = Change{found, fadeSeconds, from};
    } else if (animator.logsMissing && plan->IsNews(name)) {
        Log::Warning(plan->GetName() + " has no state \"" + name.Text() + "\".");
    }
}

const AnimatorPlan::State& AnimatorPlayer::CurrentState() const { return plan->States()[wanted ? wanted->state : state == AnimatorPlan::None ? 0 : state]; }

Ref<AnimationClip> AnimatorPlayer::Clip() {
    const AnimatorPlan::State& current = CurrentState();
    // Chosen afresh, since the parameters may have changed since the last frame, and `nearest` may
    // still belong to a state with more clips.
    ChooseClip(current);
    return current.clips[nearest];
}

// The way through the states

void AnimatorPlayer::Run(float frameTime) {
    // Freed here and not in Use, which can run inside a call of one of them.
    former.clear();
    isInterrupted = false;
    if (state == AnimatorPlan::None && !wanted) wanted = Change{};
    // What was asked for since the last frame begins now; a start that has been seen already goes on.
    double seconds = wanted && !isShown ? 0 : frameTime;
    isShown = false;
    faded += frameTime;

    // If the limit is reached, the change still pending stays in `wanted` and begins with the next
    // frame.
    for (int changes = 0; changes < MostChangesAFrame; ++changes) {
        if (wanted) {
            // `wanted` is emptied before Enter, so that a wish made in StateExit or StateEnter
            // isn't overwritten; it is then followed at once, before the state plays.
            Enter(*std::exchange(wanted, std::nullopt));
            if (IsStopped()) return;
            if (wanted) continue;
        }
        const Stretch stretch = NextStretch(seconds);
        Advance(stretch);
        if (IsStopped()) return;
        // What is left goes to the next state, so that no time is lost between two clips. After a
        // way with conditions alone nothing is left.
        seconds -= stretch.seconds;
        if (wanted) continue;
        // An event may just have opened a way. This state must not write once more then: the next one goes on from what
        // the event has left.
        if (const AnimatorPlan::Way* const way = stretch.way ? stretch.way : NextStretch(0).way) {
            // Before the change is entered, so that the trigger that led here can't open a way of
            // the next state as well.
            TakeTriggers(*way);
            wanted = Change{way->to, way->fade};
            continue;
        }
        // Reached only when the state stays for now. If a behaviour asks for another state here,
        // the loop goes round and enters it in this frame.
        TellBehaviours("StateFrame", [this](StateBehaviour& each) { each.StateFrame(animator); });
        if (IsStopped()) return;
        if (!wanted) break;
    }
    Show();
}

// `state` is set just for the time of Show and then taken back, so that the next Run enters the
// state properly: StateEnter is called then, and no StateExit for a state that never began. If
// Show led to a Reset, what that has set is left alone.
void AnimatorPlayer::ShowStart() {
    const Change start = wanted.value_or(Change{});
    isInterrupted = false;
    state = start.state;
    rounds = start.from;
    Show();
    if (isInterrupted) return;
    state = AnimatorPlan::None;
    wanted = start;
    isShown = true;
}

// Ways with conditions alone win over those that wait, and the state's own ways over `anytime`.
// Without an open way the stretch is the whole rest of the frame. Asked with 0 seconds, it tells
// which way is open right now.
AnimatorPlayer::Stretch AnimatorPlayer::NextStretch(double seconds) const {
    const double rate = RoundsASecond();
    const std::vector<AnimatorPlan::Way>* const lists[] = {&plan->States()[state].then, &plan->Anytime()};

    // Taken at the end of the frame, so that no event in between is lost.
    for (const auto* ways : lists) {
        for (const AnimatorPlan::Way& way : *ways) {
            if (way.after < 0 && IsOpen(way, ways == lists[1])) return {&way, seconds, rounds + seconds * rate};
        }
    }
    Stretch next{nullptr, seconds, rounds + seconds * rate};
    for (const auto* ways : lists) {
        for (const AnimatorPlan::Way& way : *ways) {
            if (way.after < 0 || rate < 0) continue;
            // At 0.9 rounds and 2 rounds a second, `after: 1` is 0.05 seconds away. In a frame of
            // 0.1 the state plays these 0.05, and the other 0.05 are left for the next one. A
            // state that stands still never gets there, one that has passed the mark needn't wait.
            const double wait = rounds >= way.after ? 0 : rate > 0 ? (way.after - rounds) / rate : Infinity;
            // The earliest way wins, and of equal ones the first in order. A way due exactly at
            // the end of the frame still counts, as long as no other has been found.
            if (wait > next.seconds || (next.way && wait == next.seconds) || !IsOpen(way, ways == lists[1])) continue;
            // Takes `after` itself instead of adding up time, so that the end of a round is hit
            // exactly; RaiseEvents compares with whole numbers.
            next = {&way, wait, std::max(rounds, way.after)};
        }
    }
    return next;
}

bool AnimatorPlayer::IsOpen(const AnimatorPlan::Way& way, bool isAnytime) const {
    if (isAnytime && plan->States()[state].isClosed) return false;
    bool hasTrigger = false;
    for (const AnimatorPlan::Condition& each : way.when) {
        using enum AnimatorPlan::Condition::Test;
        const double value = values[each.parameter];
        const bool holds = each.test == Less      ? value < each.value
                           : each.test == AtMost  ? value <= each.value
                           : each.test == Equal   ? value == each.value
                           : each.test == AtLeast ? value >= each.value
                           : each.test == More    ? value > each.value
                                                  : value != each.value;
        if (!holds) return false;
        hasTrigger |= plan->Parameters()[each.parameter].isTrigger;
    }
    // Without this an `anytime` way whose conditions go on holding would restart its own state
    // again and again. A trigger is used up when the way is taken, so it restarts the state once.
    return !isAnytime || way.to != state || hasTrigger;
}

// Only triggers named in this way's conditions go back to 0; others stay set until a way that
// names them is taken.
void AnimatorPlayer::TakeTriggers(const AnimatorPlan::Way& way) {
    for (const AnimatorPlan::Condition& each : way.when) {
        if (plan->Parameters()[each.parameter].isTrigger) values[each.parameter] = 0;
    }
}

// May lead to the state it is already in, which then gets StateExit and StateEnter like any other
// change. If StateExit stops the run, nothing of the new state is set.
void AnimatorPlayer::Enter(const Change& change) {
    if (state != AnimatorPlan::None) {
        TellBehaviours("StateExit", [this](StateBehaviour& each) { each.StateExit(animator); });
        if (IsStopped()) return;
    }
    state = change.state;
    rounds = change.from;
    isFresh = true;
    fade = change.fade;
    faded = 0;
    // Goes through the properties of all the state's clips, since the direction may change during
    // the fade. Clearing isSought gives objects that were missing before another chance. `before`
    // is read now, while the values of the last state still stand there.
    for (const auto& properties : plan->States()[state].properties) {
        for (const size_t property : properties) {
            targets[property].isSought = false;
            if (fade > 0 && plan->Properties()[property].count > 0 && Find(property)) targets[property].before = Read(property);
        }
    }
    TellBehaviours("StateEnter", [this](StateBehaviour& each) { each.StateEnter(animator); });
}

template <class Call>
void AnimatorPlayer::TellBehaviours(const char* name, Call call) {
    const std::vector<StateBehaviour*>& models = plan->States()[state].behaviours;
    if (models.empty()) return;
    // Kept, because a call may reset the animator and leave `state` at none. The loop below asks
    // IsStopped before it reaches for the next behaviour.
    const size_t ofState = state;
    // The copies are made when the state first has something to tell them, and stay for later
    // visits, so their fields keep what they gathered.
    if (behaviours[ofState].empty()) {
        for (const StateBehaviour* model : models) {
            auto* const behaviour = static_cast<StateBehaviour*>(model->Type().Make(&*animator.object));
            Copier::CopyFields(*behaviour, *model);
            behaviours[ofState].emplace_back(behaviour);
        }
    }
    for (size_t i = 0; i < models.size() && !IsStopped(); ++i) {
        StateBehaviour& behaviour = *behaviours[ofState][i];
        Guarded(behaviour, name, [&] { call(behaviour); });
    }
}

// Time and events

double AnimatorPlayer::RoundsASecond() const {
    const AnimatorPlan::State& current = plan->States()[state];
    // NextStretch comes before ChooseClip, so `nearest` may still be the number from a state with
    // more clips.
    const size_t clip = std::min(nearest, current.clips.size() - 1);
    return static_cast<double>(animator.speed) * current.speed / LengthOf(*current.clips[clip]);
}

void AnimatorPlayer::Advance(const Stretch& stretch) {
    const AnimatorPlan::State& current = plan->States()[state];
    // Before the events, because those of the direction shown now are to be raised.
    ChooseClip(current);
    // What doesn't loop waits at its start when played backwards.
    const double until = current.clips[nearest]->Loops() ? stretch.until : std::max(stretch.until, 0.0);
    RaiseEvents(until, stretch.way != nullptr);
    // If an event asked for another state, `rounds` stays at that event's moment; after a Reset it
    // stays at 0.
    if (!IsStopped() && !wanted) rounds = until;
}

// Raises what lies after `rounds` up to and including `until`, in the order in which time passes,
// backwards too. What lies exactly at `rounds` was raised by the stretch before, unless the state
// has just begun.
void AnimatorPlayer::RaiseEvents(double until, bool isLeaving) {
    // Taken before the early return, so that the start also counts as passed in a clip without
    // events.
    const bool includesStart = std::exchange(isFresh, false);
    const Ref<AnimationClip> clip = plan->States()[state].clips[nearest];
    const std::vector<ClipEvent>& events = clip->Events();
    if (events.empty()) return;

    const double from = rounds, length = LengthOf(*clip);
    const bool isForward = until >= from;
    // Without a loop only round 0 has events, though `rounds` goes on counting past 1 for ways
    // with a higher `after`.
    double first = 0, last = 0;
    if (clip->Loops()) {
        // Backwards from 1.2 to 0.8 gives rounds 1 and 0. With `until` at exactly 1, round 0 is
        // still included, because an event at the very end of its clip has the moment 1.
        first = isForward ? std::floor(from) : std::ceil(until) - 1;
        last = std::floor(isForward ? until : from);
        // A loop's end is also the start of its next round. If the state is left there, the events at that start aren't raised.
        if (isLeaving && isForward && last == until && last > first) --last;
    }
    double raised = 0;
    for (double round = isForward ? first : last; round >= first && round <= last; round += isForward ? 1 : -1) {
        for (size_t i = 0; i < events.size(); ++i) {
            const ClipEvent& event = events[isForward ? i : events.size() - 1 - i];
            const double moment = round + event.at / length;
            const bool isPast = isForward ? moment < from : moment > from;
            const bool isAhead = isForward ? moment > until : moment < until;
            if (isPast || isAhead || (moment == from && !includesStart)) continue;
            // A state asked for meanwhile begins once everything marked at this same moment has been called.
            if (wanted && moment != raised) return;
            // Set before the call, so that whoever is called sees the event's own moment and not
            // the end of the stretch.
            rounds = raised = moment;
            Raise(event);
            if (IsStopped()) return;
        }
    }
}

// Searches the animator's object first, then its parents upwards. The first component with an
// operation of that name for this kind of argument gets the call, and the search ends there even
// if the call throws.
void AnimatorPlayer::Raise(const ClipEvent& event) {
    for (Ref<Object> place = animator.object; place; place = place->Parent()) {
        for (const Ref<Component>& each : place->GetAll<Component>()) {
            const Operation* const operation = each->Type().FindOperation(event.operation, event.argument.Kind());
            if (!operation) continue;
            try {
                operation->call(*each, event.argument);
            } catch (...) {
                ReportException("the clip event " + event.operation.Text() + " of " + animator.Describe());
            }
            return;
        }
    }
    if (!plan->IsNews(event.operation)) return;
    Log::Warning(plan->GetName() + " calls " + event.operation.Text() + ", but neither " + animator.object->Describe() + " nor what is above it takes it.");
}

// What is seen

void AnimatorPlayer::ChooseClip(const AnimatorPlan::State& current) {
    if (current.clips.size() == 1) {
        nearest = 0;
        return;
    }
    const AnimatorPlan::Directions& directions = current.directions;
    const Vector2 place(static_cast<float>(values[directions.x]), static_cast<float>(values[directions.y]));
    const auto isNearer = [place](Vector2 a, Vector2 b) { return Distance(place, a) < Distance(place, b); };
    const auto best = std::min_element(directions.points.begin(), directions.points.end(), isNearer);
    // If two directions are equally near, the one shown before stays, so that a diagonal walk doesn't flicker between them.
    if (nearest >= current.clips.size() || Distance(place, *best) < Distance(place, directions.points[nearest]) - 1e-3f) {
        nearest = static_cast<size_t>(best - directions.points.begin());
    }
}

void AnimatorPlayer::Show() {
    const AnimatorPlan::State& current = plan->States()[state];
    ChooseClip(current);
    const Ref<AnimationClip> clip = current.clips[nearest];
    // A looping clip shows the part of the round: 2.25 gives 0.25, and -0.25 gives 0.75 when
    // played backwards. One that doesn't loop holds its last pose.
    const double round = clip->Loops() ? rounds - std::floor(rounds) : std::clamp(rounds, 0.0, 1.0);
    const float time = static_cast<float>(round) * clip->Length();
    const std::vector<Track>& tracks = clip->Tracks();
    const std::vector<size_t>& properties = current.properties[nearest];
    for (size_t i = 0; i < tracks.size(); ++i) {
        if (!tracks[i].curves.empty() && Find(properties[i])) Write(properties[i], tracks[i].NumbersAt(time));
    }
    // Switches come last: they may start calls that end this.
    for (size_t i = 0; i < tracks.size(); ++i) {
        if (!tracks[i].curves.empty() || !Find(properties[i])) continue;
        Write(properties[i], tracks[i].ValueAt(time));
        if (IsStopped()) return;
    }
}

// Searches once for each time a state with this property is entered, and keeps the result. A
// failed search isn't repeated in each frame; Enter allows the next one.
bool AnimatorPlayer::Find(size_t index) {
    Target& target = targets[index];
    const Property& property = plan->Properties()[index];
    const bool isOfComponent = property.kind == Property::Kind::Field || property.kind == Property::Kind::Enabled;
    if (isOfComponent ? static_cast<bool>(target.component) : static_cast<bool>(target.object)) return true;
    if (target.isSought) return false;
    target.isSought = true;

    target.object = property.path.empty() ? animator.object : animator.object->Child(property.path);
    if (target.object && !isOfComponent) return true;
    int number = property.number;
    for (const Ref<Component>& each : target.object ? target.object->GetAll<Component>() : std::vector<Ref<Component>>()) {
        // Counts down over components of the wanted class, so a number of 2 passes over the first.
        // Without a class the first component with a fitting field is taken.
        if (property.type && (!each->Type().IsA(*property.type) || --number > 0)) continue;
        const Field* const field = property.field.IsEmpty() ? nullptr : each->Type().FindField(property.field);
        // The type must match exactly, because Read and Write go through a bare pointer.
        if (property.kind == Property::Kind::Field && (!field || *field->kind->type != *property.fieldKind->type)) continue;
        target.component = each;
        target.field = field ? field->In(*each) : nullptr;
        return true;
    }
    if (plan->IsNews(property.Describe())) {
        Log::Warning(plan->GetName() + " changes " + property.Describe() + ", which " + animator.object->Describe() + " lacks.");
    }
    return false;
}

namespace {
Numbers ToNumbers(const Vector3& v) { return {v.x, v.y, v.z}; }
Vector3 ToVector(const Numbers& n) { return {n[0], n[1], n[2]}; }
}

// Needs a Find that succeeded, and for fields a count above 0. Numbers that come before `first`
// are read too, so places are the same as in the whole value.
Numbers AnimatorPlayer::Read(size_t index) const {
    const Property& property = plan->Properties()[index];
    const Target& target = targets[index];
    switch (property.kind) {
        case Property::Kind::Position: return ToNumbers(target.object->LocalPosition());
        case Property::Kind::Rotation: return ToNumbers(target.object->LocalRotation().Angles());
        case Property::Kind::Scale: return ToNumbers(target.object->Scale());
        default: break;
    }
    Numbers numbers{};
    const size_t count = static_cast<size_t>(property.first + property.count);
    std::copy_n(static_cast<const float*>(target.field), count, numbers.begin());
    return numbers;
}

void AnimatorPlayer::Write(size_t index, const Numbers& numbers) {
    const Property& property = plan->Properties()[index];
    Target& target = targets[index];
    // Starts from what is there now, so that numbers the track doesn't cover keep their value: a
    // track for y alone leaves x and z as they are.
    Numbers all = Read(index);
    for (int i = 0; i < property.count; ++i) {
        const auto place = static_cast<size_t>(property.first + i);
        float number = numbers[static_cast<size_t>(i)];
        // With a fade of 0 this is never true, so nothing is divided by zero. In the frame of the
        // change `faded` is 0 and the old value still shows in full; 0.025 seconds into a fade of
        // 0.1 a quarter is blended in.
        if (faded < fade) {
            const float before = target.before[place];
            // Goes by the difference of the angles, because their plain numbers can be far apart
            // for nearly the same pose.
            if (property.kind == Property::Kind::Rotation) number = before + AngleDifference(before, number);
            number = Blend(before, number, faded / fade);
        }
        all[place] = number;
    }
    switch (property.kind) {
        case Property::Kind::Position:
            if (ToVector(all) != target.object->LocalPosition()) target.object->SetLocalPosition(ToVector(all));
            return;
        case Property::Kind::Rotation: target.object->SetLocalRotation(Quaternion::FromAngles(ToVector(all))); return;
        case Property::Kind::Scale:
            if (ToVector(all) != target.object->Scale()) target.object->SetScale(ToVector(all));
            return;
        default: std::copy_n(all.begin(), property.first + property.count, static_cast<float*>(target.field));
    }
}

// Values without numbers switch at once and take no part in a fade.
void AnimatorPlayer::Write(size_t index, const void* value) {
    const Property& property = plan->Properties()[index];
    const Target& target = targets[index];
    switch (property.kind) {
        case Property::Kind::Active: return target.object->SetActive(*static_cast<const bool*>(value));
        case Property::Kind::Enabled: return target.component->SetEnabled(*static_cast<const bool*>(value));
        default: property.fieldKind->Copy(target.field, value);
    }
}
