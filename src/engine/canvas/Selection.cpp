/*
 * Turns keys, mouse and touches into calls on controls and scroll views. One static State holds
 * the selection, the highlighted control, the running presses and the actions that wait. Listeners
 * only note what happened; Update then carries it out, typing first, followed by keys, mouse and
 * touches. Each touch becomes a Press that goes through Begin, Follow and End, where it turns out
 * to be a click, a drag of a control or a scroll.
 */
#include "engine/canvas/Selection.h"

#include <algorithm>
#include <cmath>
#include <optional>
#include <utility>
#include <vector>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasElement.h"
#include "engine/canvas/Control.h"
#include "engine/canvas/Dropdown.h"
#include "engine/canvas/InputField.h"
#include "engine/canvas/ScrollView.h"
#include "engine/core/Clock.h"
#include "engine/core/Guarded.h"
#include "engine/core/Log.h"
#include "engine/graphics/Screen.h"
#include "engine/input/Input.h"
#include "engine/input/InputActions.h"

/// A finger or the pressed mouse button, from its beginning to its end.
struct Selection::Press {
    int id;
    Vector2 start;
    // Where the touch was last followed to; the steps for the view are measured from here.
    Vector2 last;
    // Emptied once the press scrolls, so that End doesn't submit it.
    Ref<Control> control;
    // Held from Begin until End lets it go, even if the press never scrolls.
    Ref<ScrollView> view;
    bool isScrolling = false;
    /// It may still mean the control or the view around it.
    bool isUndecided = false;
};

struct Selection::State {
    Ref<Object> selected;
    Ref<Control> highlighted;
    Vector2 pointer;
    std::vector<Press> presses;

    Ref<InputActions> actions;
    /// Taken in when the actions happen, carried out when the game has had its say.
    Vector2 direction;
    // Empty means that nothing was reported, while a zero vector means that the direction was let
    // go.
    std::optional<Vector2> newDirection;
    bool hasSubmitted = false;
    bool hasCanceled = false;
    float nextRepeat = 0;
};
Selection::State Selection::state;

namespace {

/// Seconds until a held direction moves on, and then from one step to the next.
constexpr float FirstRepeat = 0.4f, NextRepeat = 0.12f;
/// Part of the screen's height that a finger may slip before it scrolls instead of clicking.
constexpr float ClickSlack = 0.015f;

std::string actionsName;

Ref<Control> ControlOf(const Ref<Object>& object) { return object ? object->Get<Control>() : nullptr; }

// Reduces a direction to one axis: (0.6, -0.8) becomes (0, -1), and (0.3, 0.4) is too weak and
// becomes zero. Equal parts count as vertical.
Vector2 MainDirection(Vector2 value) {
    if (std::max(std::abs(value.x), std::abs(value.y)) < 0.5f) return {};
    return std::abs(value.x) > std::abs(value.y) ? Vector2(std::copysign(1.0f, value.x), 0) : Vector2(0, std::copysign(1.0f, value.y));
}
}

Ref<Object> Selection::Current() {
    // Drops the object without raising `deselected`.
    if (state.selected && !state.selected->IsActiveInScene()) state.selected = nullptr;
    return state.selected;
}

void Selection::Select(const Ref<Object>& object) {
    const Ref<Object> next = object && object->IsActiveInScene() ? object : nullptr;
    const Ref<Object> previous = Current();
    if (next == previous) return;
    // Set before the events, so that listeners asking for Current() get the new object and may
    // select another.
    state.selected = next;
    if (const Ref<Control> control = ControlOf(previous)) control->deselected.Raise();
    // The listener may have chosen something else.
    if (state.selected != next) return;
    if (const Ref<Control> control = ControlOf(next)) control->selected.Raise();
}

void Selection::Move(Vector2 direction) {
    const Vector2 way = MainDirection(direction);
    if (way == Vector2()) return;
    const Ref<Object> current = Current();
    const Ref<Control> control = ControlOf(current);
    if (control) {
        bool isUsed = false;
        // The control has the first say, as a Slider takes left and right for its value; a
        // direction that it leaves unused goes to the neighbour.
        if (control->interactable) Guarded(*control, "Move", [&] { isUsed = control->Move(way); });
        if (isUsed) return;
        if (const Ref<Control> next = control->Neighbour(way)) Select(next->object);
    } else if (!current) {
        // With nothing selected, the first direction only picks a control to start from.
        if (const Ref<Control> first = Canvas::FirstControl()) Select(first->object);
    }
}

void Selection::Submit() {
    const Ref<Control> control = ControlOf(Current());
    if (control && control->interactable) Guarded(*control, "Submit", [&] { control->Submit(); });
}

void Selection::Cancel() {
    // An open list goes first, so a focused field keeps its focus until the next cancel.
    if (const Ref<Dropdown> open = Dropdown::OpenOne()) return open->Close();
    if (const Ref<InputField> field = InputField::Focused()) field->ReleaseFocus();
}

void Selection::SetActions(const std::string& name) { actionsName = name; }
// The name of the actions lies outside State and survives, so the next Listen loads them again.
void Selection::Reset() { state = State(); }

void Selection::Listen() {
    if (state.actions || actionsName.empty()) return;
    state.actions = InputActions::Load(actionsName);
    if (!state.actions) {
        Log::Error("There are no input actions \"" + actionsName + "\" for the interface.");
        // Without a name Listen returns early, so the error isn't logged in every frame.
        actionsName.clear();
        return;
    }
    using Happened = Listener<const InputContext&>;
    const auto isPress = [](const InputContext& context) { return context.phase == InputContext::Phase::Performed; };
    // Takes every phase, unlike the two below, so that a value back at zero ends the held
    // direction.
    state.actions->Happened("Navigate").Add(Happened([](const InputContext& context) { state.newDirection = MainDirection(context.value); }));
    // Stays set until FollowKeys takes it, even if other phases follow before that.
    state.actions->Happened("Submit").Add(Happened([isPress](const InputContext& context) { state.hasSubmitted |= isPress(context); }));
    state.actions->Happened("Cancel").Add(Happened([isPress](const InputContext& context) { state.hasCanceled |= isPress(context); }));
}

void Selection::Update() {
    // Current() forgets an inactive object. Asked in every frame, so that it isn't selected again when it comes back.
    Current();
    Listen();
    // Comes before FollowKeys, where a submit may take the focus away: letters typed in the same
    // frame still go in.
    if (const Ref<InputField> field = InputField::Focused()) field->Type();
    FollowKeys();
    FollowMouse();
    FollowTouches();
}

void Selection::FollowKeys() {
    const std::optional<Vector2> newDirection = std::exchange(state.newDirection, std::nullopt);
    const float now = Clock::RealTime();
    // Compares reduced directions, so a stick that wavers from (0.7, 0.1) to (0.9, 0.2) doesn't
    // start a new step or delay.
    if (newDirection && *newDirection != state.direction) {
        state.direction = *newDirection;
        state.nextRepeat = now + FirstRepeat;
        Move(state.direction);
    } else if (state.direction != Vector2() && now >= state.nextRepeat) {
        // A held direction steps at 0 s, then from 0.4 s and 0.52 s on, at most once a frame.
        state.nextRepeat = now + NextRepeat;
        // The map may have changed while the key was held.
        if (MainDirection(state.actions->Value("Navigate")) == state.direction) Move(state.direction);
        else state.direction = {};
    }
    // Cleared before the call, so one press submits once.
    if (std::exchange(state.hasSubmitted, false)) Submit();
    if (std::exchange(state.hasCanceled, false)) Cancel();
}

Ref<Control> Selection::ControlAt(Vector2 screenPoint) {
    const Ref<CanvasElement> element = Canvas::ElementAt(screenPoint);
    // The element that was hit may be a mere part of a control, such as its label, so the search
    // goes upwards.
    return element ? element->object->GetAbove<Control>() : nullptr;
}

void Selection::FollowMouse() {
    if (Input::MouseWheel() != Vector2()) {
        const Ref<CanvasElement> under = Canvas::ElementAt(Input::MousePosition());
        if (const Ref<ScrollView> view = under ? under->object->GetAbove<ScrollView>() : nullptr) view->TurnWheel(Input::MouseWheel());
    }
    // Without a mouse nothing is under it, which also ends the highlight below.
    const Ref<Control> over = Input::HasMouse() ? ControlAt(Input::MousePosition()) : nullptr;
    // Notes the new position in every frame, even over nothing, so that only a real movement
    // counts.
    const bool hasMoved = std::exchange(state.pointer, Input::MousePosition()) != Input::MousePosition();
    // A pointer that only lies there leaves the choice to the keys.
    if (hasMoved && over && over->interactable && over->findsNeighbours && Current() && !InputField::Focused() && !Input::IsMouseHeld(0)) Select(over->object);
    if (over == state.highlighted) return;
    if (state.highlighted) state.highlighted->isHighlighted = false;
    state.highlighted = over;
    if (!over) return;
    // A control that isn't interactable is marked too; just its event is held back.
    over->isHighlighted = true;
    if (over->interactable) over->highlighted.Raise();
}

void Selection::FollowTouches() {
    for (const Touch& touch : Input::Touches()) {
        if (touch.isIndirect) continue;
        if (touch.phase == Touch::Phase::Began) {
            state.presses.push_back(Begin(touch));
            continue;
        }
        const auto press = std::find_if(state.presses.begin(), state.presses.end(), [&](const Press& each) { return each.id == touch.id; });
        // A touch whose beginning was not taken in, for instance because Reset came between, is
        // ignored.
        if (press == state.presses.end()) continue;
        // Relies on the order of the phases: those before Ended go on, Ended and those after it
        // finish the press.
        if (touch.phase < Touch::Phase::Ended) {
            Follow(*press, touch.position);
            continue;
        }
        // Copied and taken off the list first, so the press is no longer listed when End runs the
        // control's code.
        const Press ended = *press;
        state.presses.erase(press);
        End(ended, touch);
    }
}

Selection::Press Selection::Begin(const Touch& touch) {
    Press press{.id = touch.id, .start = touch.position, .last = touch.position};
    const Ref<CanvasElement> element = Canvas::ElementAt(touch.position);

    // A press beside an open list closes it and does nothing else.
    if (const Ref<Dropdown> open = Dropdown::OpenOne(); open && !(element && open->IsInList(element->object))) {
        open->Close();
        // This press has neither control nor view, so Follow and End do nothing with it.
        return press;
    }
    press.control = element ? element->object->GetAbove<Control>() : nullptr;
    press.view = element ? element->object->GetAbove<ScrollView>() : nullptr;
    if (const Ref<Control> field = InputField::Focused(); field && press.control != field) InputField::Focused()->ReleaseFocus();
    // The view stays, so a scroll can begin on a control that isn't interactable.
    if (press.control && !press.control->interactable) press.control = nullptr;
    if (press.view) press.view->Hold();
    // A press that meets no usable control clears the selection.
    Select(press.control ? press.control->object : nullptr);
    if (press.control) {
        press.control->isPressed = true;
        // While this is open PointerDown waits, so a slider in a list doesn't jump when the finger
        // only wants to scroll.
        press.isUndecided = press.view && press.control->LetsScroll();
        if (!press.isUndecided) PointerDown(press, touch.position);
    }
    return press;
}

void Selection::PointerDown(const Press& press, Vector2 position) {
    Guarded(*press.control, "PointerDown", [&] { press.control->PointerDown(position); });
}

void Selection::Follow(Press& press, Vector2 position) {
    // `last` moves on even while the press is undecided, so the content doesn't leap by the whole
    // slack when scrolling begins.
    const Vector2 step = position - std::exchange(press.last, position), way = position - press.start;
    // Measured from the start of the press: on a screen 1000 pixels high, a finger may stray 15.
    const bool hasMoved = way.Length() > ClickSlack * Screen::Height(), isUpright = std::abs(way.y) > std::abs(way.x);
    if (press.isUndecided && !hasMoved) return;
    // Settled once, on the first movement beyond the slack: a way of (4, -20) is upright and goes
    // to the view, a sideways one stays with the control.
    const bool isLeftToView = std::exchange(press.isUndecided, false) && isUpright;
    const bool isFollowed = press.control && press.control->FollowsPointer() && !isLeftToView;
    // Returns before the scrolling, so a control that follows the pointer keeps the press even
    // outside its rectangle.
    if (isFollowed) return Guarded(*press.control, "PointerMoved", [&] { press.control->PointerMoved(position); });
    // From here on the press belongs to the view, and lifting the finger won't click.
    if (press.view && !press.isScrolling && hasMoved) {
        press.isScrolling = true;
        if (press.control) press.control->isPressed = false;
        press.control = nullptr;
    }
    if (press.isScrolling && press.view) press.view->Drag(step);
    // Looks pressed only while the finger is over it, which is also where lifting it would click.
    if (press.control) press.control->isPressed = ControlAt(position) == press.control;
}

void Selection::End(const Press& press, const Touch& touch) {
    // Comes before the check for a control, since a press that scrolled has none.
    if (press.view) press.view->LetGo();
    if (!press.control) return;
    press.control->isPressed = false;
    // Ended within the slack, it was a tap after all, so the PointerDown that was put off happens
    // now.
    if (press.isUndecided && touch.phase == Touch::Phase::Ended) PointerDown(press, touch.position);
    // Controls that follow the pointer have already acted. Interactable is asked again, as it may
    // have changed during the press.
    const bool isClick = touch.phase == Touch::Phase::Ended && !press.control->FollowsPointer() && press.control->interactable;
    if (isClick && ControlAt(touch.position) == press.control) Guarded(*press.control, "Submit", [&] { press.control->Submit(); });
}
