/*
 * Turns what devices and tests report into the state that the game reads for one frame. Reports
 * queue up until Update, which clears what lasted one frame and applies them one by one; what
 * would end a press or touch begun in the same frame goes back into the queue. After each applied
 * event, new presses may be taken by typing or by the choice of a new key, and then the actions
 * follow, so that they see each step and not just the outcome. RaiseEvents comes after Update and
 * tells the listeners.
 */
#include "engine/input/Input.h"

#include <algorithm>
#include <array>
#include <bitset>
#include <stdexcept>
#include <utility>

#include "engine/input/Controls.h"
#include "engine/input/DeviceEvent.h"
#include "engine/input/Devices.h"
#include "engine/input/InputActions.h"

namespace {

using Kind = DeviceEvent::Kind;

/// Triggers count as pressed from the first on until they are back at the second, so that they don't flutter.
constexpr float PressPoint = 0.5f, ReleasePoint = 0.35f;
/// Sticks never rest exactly in the middle.
constexpr float InnerDeadZone = 0.08f;
/// A worn stick that lies there untouched doesn't change the scheme.
constexpr float UsePoint = 0.3f;
constexpr long long MouseFinger = -1;

// Each pad keeps its own values, so that letting go on one, or removing it, leaves what another
// one pushes. Whole sticks have no slot here, their four parts do.
struct Gamepad {
    int id;
    std::string name;
    std::array<float, Controls::LeftStick - Controls::GamepadFirst> values{};
};

// `device` is the number that events carry, `touch.id` the small one given out here. An ended
// finger stays listed until the next Update, so that its end is seen.
struct Finger {
    long long device;
    Touch touch;

    bool IsDown() const { return touch.phase != Touch::Phase::Ended && touch.phase != Touch::Phase::Canceled; }
};

struct State {
    /// What has arrived and doesn't count yet.
    std::vector<DeviceEvent> arrived;

    std::array<float, Controls::LeftStick> values{};
    std::bitset<Controls::LeftStick> held, pressed;
    /// Taken by something else than actions, until let go.
    std::bitset<Controls::LeftStick> taken;
    /// Of the event being applied.
    std::vector<int> newPresses;

    std::vector<Finger> fingers;
    std::vector<Touch> touches;
    bool wasTouchedByFinger = false;
    Vector2 mouse;
    bool hasMouse = false;
    Vector2 wheel;
    std::string typed;
    bool isTyping = false;

    std::string scheme = "Keyboard";
    /// The one used last stands last.
    std::vector<Gamepad> gamepads;
    std::vector<DeviceEvent> gamepadNews;
    float slowRumble = 0, fastRumble = 0;
    bool isRumblePaused = false;
};
State state;

// Splits a direction into up, down, left and right, each 0 or more; a key or trigger passes on its
// x alone. A stick at (0.6, -0.3) gives 0, 0.3, 0, 0.6. ActingValue puts the parts together again
// and counts on this order.
template <class Function>
void ForEachPart(const DeviceEvent& event, Function function) {
    const int control = static_cast<int>(event.source);
    if (!Controls::IsDirection(control)) return function(control, event.value.x);
    const int part = Controls::FirstPart(control);
    // The length of the push decides, not each axis: (0.05, 0.9) keeps its 0.05, while (0.05,
    // 0.05), about 0.07 long, becomes zero.
    const Vector2 value = event.value.Length() < InnerDeadZone ? Vector2() : event.value;
    function(part, std::max(0.0f, value.y));
    function(part + 1, std::max(0.0f, -value.y));
    function(part + 2, std::max(0.0f, -value.x));
    function(part + 3, std::max(0.0f, value.x));
}

// Depends on `held` as it was before: 0.4 keeps a held control held, but doesn't press a free one.
bool IsPressed(int control, float value) { return value >= (state.held[control] ? ReleasePoint : PressPoint); }

/// What ends a press or touch of this same frame waits for the next one, or nobody would see it.
bool MustWait(const DeviceEvent& event) {
    // Later events of the same control or touch wait behind it, so that they keep their order.
    const auto isSame = [&](const DeviceEvent& waiting) {
        return waiting.kind == event.kind && waiting.source == event.source && waiting.gamepad == event.gamepad;
    };
    if (std::any_of(state.arrived.begin(), state.arrived.end(), isSame)) return true;

    bool endsNew = false;
    if (event.kind == Kind::Control) {
        // Down, up, down, up within one frame spreads over three: the first down, then up and
        // down, then the last up.
        ForEachPart(event, [&](int control, float value) { endsNew |= state.pressed[control] && state.held[control] && !IsPressed(control, value); });
    } else if (event.kind == Kind::Touch && event.phase >= Touch::Phase::Ended) {
        // The comparison above needs Ended and Canceled to stay last in Phase. From the next frame
        // on the finger is Stationary, and its end gets through.
        endsNew = std::any_of(state.fingers.begin(), state.fingers.end(),
                              [&](const Finger& finger) { return finger.device == event.source && finger.touch.phase == Touch::Phase::Began; });
    }
    return endsNew;
}

void ApplyRumble() {
    for (const Gamepad& gamepad : state.gamepads) {
        const bool isOn = !state.isRumblePaused && &gamepad == &state.gamepads.back();
        Devices::Rumble(gamepad.id, isOn ? state.slowRumble : 0, isOn ? state.fastRumble : 0);
    }
}

std::vector<Gamepad>::iterator FindGamepad(int id) {
    return std::find_if(state.gamepads.begin(), state.gamepads.end(), [id](const Gamepad& gamepad) { return gamepad.id == id; });
}

void AddGamepad(const DeviceEvent& event) {
    if (FindGamepad(event.gamepad) != state.gamepads.end()) return;
    // Before the others: the player goes on with the one in hand.
    state.gamepads.insert(state.gamepads.begin(), {event.gamepad, event.text});
    state.gamepadNews.push_back(event);
}

// Moves the pad to the end of the list, which makes it the one in use: A, B, C becomes B, C, A
// when A is used. If it is there already, nothing is sent to the motors again.
void UseGamepad(int id) {
    if (id == DeviceEvent::InjectedGamepad) AddGamepad({.kind = Kind::GamepadArrived, .gamepad = id, .text = "Gamepad"});
    const auto used = FindGamepad(id);
    if (used == state.gamepads.end() || used + 1 == state.gamepads.end()) return;
    std::rotate(used, used + 1, state.gamepads.end());
    ApplyRumble();
}

void SetControl(int control, float value) {
    const bool isHeld = IsPressed(control, value);
    const bool isPress = isHeld && !state.held[control];
    state.values[control] = value;
    state.held[control] = isHeld;
    // Being taken ends with the release, so the next press is judged anew.
    if (!isHeld) state.taken[control] = false;
    if (!isPress) return;
    state.pressed[control] = true;
    state.newPresses.push_back(control);
}

/// Several pads play together: the one that pushes furthest counts.
void SetGamepadControl(int control) {
    // Starts at zero, so that with no pad left the control is let go. Pads at 0.2 and 0.9 give
    // 0.9.
    float value = 0;
    for (const Gamepad& gamepad : state.gamepads) value = std::max(value, gamepad.values[control - Controls::GamepadFirst]);
    SetControl(control, value);
}

void ApplyTouch(const DeviceEvent& event) {
    // A finger that ended in this frame is still listed, and its device number may already belong
    // to a new touch, so it must not be found here.
    const auto finger =
        std::find_if(state.fingers.begin(), state.fingers.end(), [&](const Finger& each) { return each.device == event.source && each.IsDown(); });
    if (finger != state.fingers.end()) {
        const bool hasMoved = !(finger->touch.position == event.value);
        finger->touch.position = event.value;
        finger->touch.places.push_back({event.value, event.time});
        // An end overrides the other phases, but a move replaces just Stationary: a touch that
        // begins and moves in one frame is still seen as Began, with its way in `places`.
        if (event.phase >= Touch::Phase::Ended) finger->touch.phase = event.phase;
        else if (finger->touch.phase == Touch::Phase::Stationary && hasMoved) finger->touch.phase = Touch::Phase::Moved;
        return;
    }
    if (event.phase != Touch::Phase::Began) return;
    state.wasTouchedByFinger = event.source != MouseFinger;
    // The smallest number not in use: 0 and 2 in use give 1. Fingers that ended in this frame
    // still keep theirs.
    int id = 0;
    while (std::any_of(state.fingers.begin(), state.fingers.end(), [&](const Finger& each) { return each.touch.id == id; })) ++id;
    state.fingers.push_back({event.source, {id, Touch::Phase::Began, event.value, event.isIndirect, {{event.value, event.time}}}});
}

void ApplyControl(const DeviceEvent& event) {
    const int source = static_cast<int>(event.source);
    const bool isGamepad = source >= Controls::GamepadFirst;
    // A release, or a stick pushed by 0.2, leaves the scheme alone, though its values are stored
    // below. UseGamepad has to come before that: it may add the injected pad, and values of an
    // unknown pad are dropped.
    if (event.value.Length() >= UsePoint) {
        state.scheme = Controls::SchemeOf(source);
        if (isGamepad) UseGamepad(event.gamepad);
    }
    ForEachPart(event, [&](int control, float value) {
        if (!isGamepad) return SetControl(control, value);
        const auto gamepad = FindGamepad(event.gamepad);
        if (gamepad == state.gamepads.end()) return;
        gamepad->values[control - Controls::GamepadFirst] = value;
        SetGamepadControl(control);
    });
    if (source != Controls::MouseFirst) return;
    const auto phase = event.value.x > 0 ? Touch::Phase::Began : Touch::Phase::Ended;
    ApplyTouch({.kind = Kind::Touch, .source = MouseFinger, .value = state.mouse, .phase = phase, .time = event.time});
}

void RemoveGamepad(const DeviceEvent& event) {
    const auto gamepad = FindGamepad(event.gamepad);
    if (gamepad == state.gamepads.end()) return;
    state.gamepadNews.push_back(event);
    state.gamepadNews.back().text = gamepad->name;
    state.gamepads.erase(gamepad);
    // What still waits from this pad goes too: in the next frame a push could switch the scheme,
    // and one from the injected pad would connect it again.
    std::erase_if(state.arrived, [&](const DeviceEvent& waiting) {
        return waiting.gamepad == event.gamepad && waiting.kind == Kind::Control && waiting.source >= Controls::GamepadFirst;
    });
    for (int control = Controls::GamepadFirst; control < Controls::LeftStick; ++control) SetGamepadControl(control);
    ApplyRumble();
}

// Releases everything at once, without waiting a frame. Events behind this one in the same batch
// are still applied, since Update goes through a list of its own.
void LetGo() {
    state.arrived.clear();
    // Otherwise the next event of a control would find the old push of another pad still there.
    for (Gamepad& gamepad : state.gamepads) gamepad.values.fill(0);
    for (int control = 0; control < Controls::LeftStick; ++control) SetControl(control, 0);
    for (Finger& finger : state.fingers) {
        if (finger.IsDown()) finger.touch.phase = Touch::Phase::Canceled;
    }
}

void Apply(const DeviceEvent& event) {
    switch (event.kind) {
        case Kind::Control: return ApplyControl(event);
        case Kind::Touch: return ApplyTouch(event);
        case Kind::Pointer:
            state.mouse = event.value;
            state.hasMouse = true;
            return ApplyTouch({.kind = Kind::Touch, .source = MouseFinger, .value = event.value, .phase = Touch::Phase::Moved, .time = event.time});
        case Kind::Wheel: state.wheel += event.value; return;
        case Kind::Text: state.typed += event.text; return;
        case Kind::GamepadArrived: return AddGamepad(event);
        case Kind::GamepadLeft: return RemoveGamepad(event);
        case Kind::FocusLost: return LetGo();
    }
}

int ControlAt(const std::string& path) {
    const int control = Controls::Find(path);
    if (control == Controls::None) throw std::invalid_argument("there is no key or button \"" + path + '"');
    return control;
}

bool IsAnyPart(const std::bitset<Controls::LeftStick>& flags, int control) {
    if (!Controls::IsDirection(control)) return flags[control];
    const int part = Controls::FirstPart(control);
    return flags[part] || flags[part + 1] || flags[part + 2] || flags[part + 3];
}
}

void DeviceEvent::Report(DeviceEvent event) { state.arrived.push_back(std::move(event)); }

void Input::Start(bool useDevices) {
    Stop();
    Devices::Start(useDevices);
    state.hasMouse = Devices::HasMouse();
}

// The order counts: the motors are stopped while the pads are still listed and the devices still
// run.
void Input::Stop() {
    ResetRumble();
    Devices::Stop();
    state = State();
    InputActions::Reset();
}

void Input::Update() {
    state.pressed.reset();
    state.typed.clear();
    state.wheel = {};
    std::erase_if(state.fingers, [](const Finger& finger) { return !finger.IsDown(); });
    for (Finger& finger : state.fingers) {
        finger.touch.phase = Touch::Phase::Stationary;
        finger.touch.places.clear();
    }
    InputActions::StartFrame();

    // The queue is swapped for an empty one, so that events put back for the next frame aren't met
    // again in this loop.
    for (DeviceEvent& event : std::exchange(state.arrived, {})) {
        if (MustWait(event)) {
            state.arrived.push_back(std::move(event));
            continue;
        }
        Apply(event);
        for (const int control : std::exchange(state.newPresses, {})) {
            // While typing, a key that doesn't act in text is taken without asking the actions, so
            // it can't become a new binding. This comes before Follow, which then sees a taken
            // press as nothing.
            state.taken[control] = (state.isTyping && !Controls::ActsInText(control)) || InputActions::TakePress(control);
        }
        InputActions::Follow();
    }
    state.touches.clear();
    for (const Finger& finger : state.fingers) state.touches.push_back(finger.touch);
}

void Input::RaiseEvents() {
    for (const DeviceEvent& event : std::exchange(state.gamepadNews, {})) {
        (event.kind == Kind::GamepadArrived ? GamepadConnected() : GamepadDisconnected()).Raise(event.text);
    }
    InputActions::RaiseEvents();
}

// Turns the parts back into a vector: right 0.6 and down 0.3 give (0.6, -0.3). A key or trigger
// has its value in x. Taken parts count as zero.
Vector2 Input::ActingValue(int control) {
    const auto value = [](int part) { return state.taken[part] ? 0.0f : state.values[part]; };
    if (!Controls::IsDirection(control)) return {value(control), 0};
    const int part = Controls::FirstPart(control);
    return {value(part + 3) - value(part + 2), value(part) - value(part + 1)};
}

bool Input::IsActing(int control) { return IsAnyPart(state.held & ~state.taken, control); }

const std::vector<Touch>& Input::Touches() { return state.touches; }
bool Input::WasTouchedByFinger() { return state.wasTouchedByFinger; }
Vector2 Input::MousePosition() { return state.mouse; }
bool Input::HasMouse() { return state.hasMouse; }
bool Input::IsMouseHeld(int button) { return button >= 0 && button < 5 && state.held[Controls::MouseFirst + button]; }
// Goes by `held` alone, so a key taken by typing still counts here, unlike in IsActing.
bool Input::IsHeld(const std::string& path) { return IsAnyPart(state.held, ControlAt(path)); }
bool Input::WasPressed(const std::string& path) { return IsAnyPart(state.pressed, ControlAt(path)); }
Vector2 Input::MouseWheel() { return state.wheel; }
const std::string& Input::TypedText() { return state.typed; }

void Input::MoveMouse(Vector2 position) {
    state.mouse = position;
    Devices::MovePointer(position);
}

void Input::SetTyping(bool isTyping) {
    if (state.isTyping == isTyping) return;
    state.isTyping = isTyping;
    Devices::SetTyping(isTyping);
}

const std::string& Input::CurrentScheme() { return state.scheme; }

std::vector<std::string> Input::CurrentDevices() {
    if (state.scheme == "Keyboard") return {"Keyboard", "Mouse"};
    // The scheme stays "Gamepad" after the last pad has gone, so the list can be empty.
    return HasGamepad() ? std::vector{GamepadName()} : std::vector<std::string>();
}

bool Input::HasGamepad() { return !state.gamepads.empty(); }
std::string Input::GamepadName() { return HasGamepad() ? state.gamepads.back().name : ""; }

// Not part of `state`, so listeners stay through Stop and Start.
Event<const std::string&>& Input::GamepadConnected() {
    static Event<const std::string&> event;
    return event;
}

Event<const std::string&>& Input::GamepadDisconnected() {
    static Event<const std::string&> event;
    return event;
}

// Strengths set during a pause are kept and begin with ResumeRumble.
void Input::SetRumble(float slow, float fast) {
    state.slowRumble = slow;
    state.fastRumble = fast;
    ApplyRumble();
}

void Input::PauseRumble() {
    state.isRumblePaused = true;
    ApplyRumble();
}

void Input::ResumeRumble() {
    state.isRumblePaused = false;
    ApplyRumble();
}

void Input::ResetRumble() {
    state.isRumblePaused = false;
    SetRumble(0, 0);
}

void Input::InjectKey(const std::string& path, bool isHeld) { InjectAxis(path, {isHeld ? 1.0f : 0.0f, 0}); }

void Input::InjectAxis(const std::string& path, Vector2 value) {
    DeviceEvent::Report({.kind = Kind::Control, .source = ControlAt(path), .gamepad = DeviceEvent::InjectedGamepad, .value = value});
}

void Input::InjectTouch(int finger, Touch::Phase phase, Vector2 position, bool isIndirect) {
    DeviceEvent::Report({.kind = Kind::Touch, .source = finger, .value = position, .phase = phase, .isIndirect = isIndirect});
}

// The pointer goes first, as the button begins its touch where the mouse was last.
void Input::InjectMouse(Vector2 position, bool isHeld) {
    DeviceEvent::Report({.kind = Kind::Pointer, .value = position});
    InjectKey("mouse/left", isHeld);
}

void Input::InjectWheel(Vector2 notches) { DeviceEvent::Report({.kind = Kind::Wheel, .value = notches}); }

void Input::InjectText(const std::string& text) { DeviceEvent::Report({.kind = Kind::Text, .text = text}); }

void Input::InjectGamepad(const std::string& name, bool isConnected) {
    DeviceEvent::Report({.kind = isConnected ? Kind::GamepadArrived : Kind::GamepadLeft, .gamepad = DeviceEvent::InjectedGamepad, .text = name});
}
