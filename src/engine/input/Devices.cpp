/*
 * Turns SDL's events into DeviceEvents with the control numbers of Controls and with places in
 * pixels from the bottom left. Start adds Hear as a listener; Hear sorts the events by type and
 * hands the longer cases to helpers such as ReportAxis or ReportTouch. Gamepads are opened when
 * SDL announces them and stay in pads until they leave or Stop closes them. isOpen tells whether
 * Start has also set up the gamepad system, on which typing and the answer about the mouse depend.
 */
#include "engine/input/Devices.h"

#include <SDL.h>

#include <algorithm>
#include <map>
#include <string_view>

#include "engine/core/Log.h"
#include "engine/input/Controls.h"
#include "engine/input/DeviceEvent.h"
#include "engine/platform/SdlEvents.h"

namespace {

using Kind = DeviceEvent::Kind;

struct Pad {
    SDL_GameController* device = nullptr;
    // SDL reports one axis at a time, so the other one is remembered here to report the stick as a
    // whole.
    Vector2 sticks[2];
};

bool isOpen = false;
// Open gamepads by SDL's instance id, which stays the same as long as a pad is connected. Each
// device here has to be closed once.
std::map<int, Pad> pads;

bool IsDesktop() {
    const std::string_view platform = SDL_GetPlatform();
    return platform == "Linux" || platform == "Windows" || platform == "Mac OS X";
}

/// Pixels from the bottom left, from a place in the window as a part of its size, from the top left.
Vector2 PixelAt(Uint32 window, float x, float y) {
    // Without a window the size stays 1, and the place remains a part from 0 to 1.
    int width = 1, height = 1;
    if (SDL_Window* const found = SDL_GetWindowFromID(window)) SDL_GetWindowSizeInPixels(found, &width, &height);
    // Turns y round: a quarter down a window 600 pixels high is 450 from the bottom.
    return {x * static_cast<float>(width), (1 - y) * static_cast<float>(height)};
}

/// The system counts the mouse in its own units, which are larger than pixels on fine displays.
Vector2 PointerAt(Uint32 window, int x, int y) {
    // Starting at 1 keeps the division below from dividing by 0 when the window is gone. In a
    // window 800 units and 1600 pixels wide, x = 400 becomes 0.5 and then pixel 800.
    int width = 1, height = 1;
    if (SDL_Window* const found = SDL_GetWindowFromID(window)) SDL_GetWindowSize(found, &width, &height);
    return PixelAt(window, static_cast<float>(x) / static_cast<float>(width), static_cast<float>(y) / static_cast<float>(height));
}

// SDL counts in milliseconds: 1500 becomes 1.5.
double Seconds(Uint32 timestamp) { return timestamp / 1000.0; }

// Gives no time, so the event takes the clock's at the moment of the report. Keys use gamepad 0.
void ReportControl(int control, Vector2 value, int gamepad = 0) {
    DeviceEvent::Report({.kind = Kind::Control, .source = control, .gamepad = gamepad, .value = value});
}

std::string NameOf(SDL_GameController* device) {
    // Texts choose button names by these; what the pad calls itself differs with cable and system.
    switch (SDL_GameControllerGetType(device)) {
        case SDL_CONTROLLER_TYPE_PS3: return "DualShock 3";
        case SDL_CONTROLLER_TYPE_PS4: return "DualShock 4";
        case SDL_CONTROLLER_TYPE_PS5: return "DualSense";
        case SDL_CONTROLLER_TYPE_NINTENDO_SWITCH_PRO:
        case SDL_CONTROLLER_TYPE_NINTENDO_SWITCH_JOYCON_LEFT:
        case SDL_CONTROLLER_TYPE_NINTENDO_SWITCH_JOYCON_RIGHT:
        case SDL_CONTROLLER_TYPE_NINTENDO_SWITCH_JOYCON_PAIR: return "Switch Controller";
        default: break;
    }
    // SDL may know no name and return null, from which no string can be made.
    const char* const name = SDL_GameControllerName(device);
    return name ? name : "Gamepad";
}

void Connect(int index) {
    SDL_GameController* const device = SDL_GameControllerOpen(index);
    if (!device) return Log::Warning(std::string("A gamepad can't be used: ") + SDL_GetError());
    const int id = SDL_JoystickInstanceID(SDL_GameControllerGetJoystick(device));
    // SDL counts how often a pad is opened, so the second opening is given back here and the first
    // stays valid.
    if (pads.contains(id)) return SDL_GameControllerClose(device);
    pads[id].device = device;
    DeviceEvent::Report({.kind = Kind::GamepadArrived, .gamepad = id, .text = NameOf(device)});
}

void Disconnect(int id) {
    // Pads that could not be opened are not in the map, so their leaving is not reported either.
    const auto pad = pads.find(id);
    if (pad == pads.end()) return;
    SDL_GameControllerClose(pad->second.device);
    pads.erase(pad);
    DeviceEvent::Report({.kind = Kind::GamepadLeft, .gamepad = id});
}

void ReportAxis(const SDL_ControllerAxisEvent& event) {
    const auto pad = pads.find(event.which);
    if (pad == pads.end()) return;
    // The axis goes from -32768 to 32767, so its lowest value would end up slightly below -1.
    const float value = std::max(-1.0f, static_cast<float>(event.value) / 32767);
    if (event.axis == SDL_CONTROLLER_AXIS_TRIGGERLEFT) return ReportControl(Controls::LeftTrigger, {value, 0}, event.which);
    if (event.axis == SDL_CONTROLLER_AXIS_TRIGGERRIGHT) return ReportControl(Controls::RightTrigger, {value, 0}, event.which);

    const bool isLeft = event.axis == SDL_CONTROLLER_AXIS_LEFTX || event.axis == SDL_CONTROLLER_AXIS_LEFTY;
    const bool isAcross = event.axis == SDL_CONTROLLER_AXIS_LEFTX || event.axis == SDL_CONTROLLER_AXIS_RIGHTX;
    Vector2& stick = pad->second.sticks[isLeft ? 0 : 1];
    (isAcross ? stick.x : stick.y) = isAcross ? value : -value;
    ReportControl(isLeft ? Controls::LeftStick : Controls::RightStick, stick, event.which);
}

void ReportTouch(const SDL_TouchFingerEvent& event) {
    // SDL can make touches out of mouse events. The mouse is reported on its own and would count
    // twice; ReportMouseButton leaves out the reverse case.
    if (event.touchId == SDL_MOUSE_TOUCHID) return;
    const bool isIndirect = SDL_GetTouchDeviceType(event.touchId) != SDL_TOUCH_DEVICE_DIRECT;
    // A laptop's pad already moves the mouse.
    if (isIndirect && IsDesktop()) return;
    const auto phase = event.type == SDL_FINGERDOWN ? Touch::Phase::Began : event.type == SDL_FINGERUP ? Touch::Phase::Ended : Touch::Phase::Moved;
    const Vector2 place = PixelAt(event.windowID, event.x, event.y);
    DeviceEvent::Report(
        {.kind = Kind::Touch, .source = event.fingerId, .value = place, .phase = phase, .isIndirect = isIndirect, .time = Seconds(event.timestamp)});
}

void ReportMouseButton(const SDL_MouseButtonEvent& event) {
    // SDL numbers left, middle, right, while Controls has left, right, middle. Button 3 finds 1
    // here and becomes 513, "mouse/right". Buttons above 5 have no control and are dropped.
    constexpr int Order[] = {0, 2, 1, 3, 4};
    if (event.which == SDL_TOUCH_MOUSEID || event.button < 1 || event.button > std::size(Order)) return;
    const double time = Seconds(event.timestamp);
    // The place goes ahead of the button, so that whoever takes the events in order knows where
    // the press happened.
    DeviceEvent::Report({.kind = Kind::Pointer, .value = PointerAt(event.windowID, event.x, event.y), .time = time});
    const int button = Controls::MouseFirst + Order[event.button - 1];
    DeviceEvent::Report({.kind = Kind::Control, .source = button, .value = {event.state == SDL_PRESSED ? 1.0f : 0.0f, 0}, .time = time});
}

void Hear(const SDL_Event& event) {
    switch (event.type) {
        case SDL_KEYDOWN:
        case SDL_KEYUP: {
            // While a key is held, SDL sends further key-down events; only the real press and
            // release are reported.
            if (event.key.repeat) return;
            const SDL_Scancode key = event.key.keysym.scancode;
            // The back key of phones.
            return ReportControl(key == SDL_SCANCODE_AC_BACK ? SDL_SCANCODE_ESCAPE : key, {event.type == SDL_KEYDOWN ? 1.0f : 0.0f, 0});
        }
        case SDL_TEXTINPUT: return DeviceEvent::Report({.kind = Kind::Text, .text = event.text.text});
        case SDL_MOUSEMOTION:
            if (event.motion.which == SDL_TOUCH_MOUSEID) return;
            return DeviceEvent::Report(
                {.kind = Kind::Pointer, .value = PointerAt(event.motion.windowID, event.motion.x, event.motion.y), .time = Seconds(event.motion.timestamp)});
        // The precise values keep parts of a notch, as smooth wheels and touchpads send them.
        case SDL_MOUSEWHEEL: return DeviceEvent::Report({.kind = Kind::Wheel, .value = {event.wheel.preciseX, event.wheel.preciseY}});
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP: return ReportMouseButton(event.button);
        case SDL_FINGERDOWN:
        case SDL_FINGERUP:
        case SDL_FINGERMOTION: return ReportTouch(event.tfinger);
        // Here SDL gives the place in its list of devices, but on removal the instance id. That is
        // why Connect looks up the id first.
        case SDL_CONTROLLERDEVICEADDED: return Connect(event.cdevice.which);
        case SDL_CONTROLLERDEVICEREMOVED: return Disconnect(event.cdevice.which);
        case SDL_CONTROLLERBUTTONDOWN:
        case SDL_CONTROLLERBUTTONUP: {
            const float value = event.cbutton.state == SDL_PRESSED ? 1 : 0;
            // SDL's button number is counted from GamepadFirst: 0 becomes 517, "gamepad/south".
            return ReportControl(Controls::GamepadFirst + event.cbutton.button, {value, 0}, event.cbutton.which);
        }
        case SDL_CONTROLLERAXISMOTION: return ReportAxis(event.caxis);
        case SDL_WINDOWEVENT:
            if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) DeviceEvent::Report({.kind = Kind::FocusLost});
            return;
        case SDL_APP_WILLENTERBACKGROUND: return DeviceEvent::Report({.kind = Kind::FocusLost});
        default: return;
    }
}

const Listener<const SDL_Event&>& Ear() {
    // One listener for the whole run, so that Stop takes away the same one that Start added.
    static const Listener<const SDL_Event&> ear{std::function<void(const SDL_Event&)>(Hear)};
    return ear;
}
}

void Devices::Start(bool open) {
    // Starting again first closes the pads and removes the listener, so that no event is heard
    // twice.
    Stop();
    SdlEvents::Arrived().Add(Ear());
    // Events are still heard without opening, but isOpen stays false: HasMouse says no and
    // SetTyping does nothing.
    if (!open) return;
    // Buttons count by their place, also on pads that letter them the other way round.
    SDL_SetHint(SDL_HINT_GAMECONTROLLER_USE_BUTTON_LABELS, "0");
    // SDL announces pads that are already plugged in as added, so they reach Connect like later
    // ones.
    if (SDL_InitSubSystem(SDL_INIT_GAMECONTROLLER) != 0) return Log::Warning(std::string("Gamepads can't be used: ") + SDL_GetError());
    isOpen = true;
    // Otherwise input methods of some languages would catch the keys the hero walks with.
    SDL_StopTextInput();
}

void Devices::Stop() {
    SdlEvents::Arrived().Remove(Ear());
    // Pads are closed while their subsystem still runs. No GamepadLeft is reported for them.
    for (const auto& [id, pad] : pads) SDL_GameControllerClose(pad.device);
    pads.clear();
    // SDL counts how often a subsystem was started, so it is only given back if Start got it.
    if (isOpen) SDL_QuitSubSystem(SDL_INIT_GAMECONTROLLER);
    isOpen = false;
}

// Goes by the platform and doesn't ask whether a mouse is plugged in.
bool Devices::HasMouse() { return isOpen && IsDesktop(); }

void Devices::MovePointer(Vector2 position) {
    // The window under the mouse comes first, then the one with the keyboard; without either,
    // nothing moves.
    SDL_Window* const window = SDL_GetMouseFocus() ? SDL_GetMouseFocus() : SDL_GetKeyboardFocus();
    if (!window) return;
    int width = 1, height = 1, pixelWidth = 1, pixelHeight = 1;
    SDL_GetWindowSize(window, &width, &height);
    SDL_GetWindowSizeInPixels(window, &pixelWidth, &pixelHeight);
    // The way back from PointerAt. With 800 by 600 units and 1600 by 1200 pixels, pixel 800, 300
    // becomes 400 across and 599 - 150 = 449 down.
    SDL_WarpMouseInWindow(window, static_cast<int>(position.x) * width / pixelWidth, height - 1 - static_cast<int>(position.y) * height / pixelHeight);
}

void Devices::SetTyping(bool isTyping) {
    if (!isOpen) return;
    isTyping ? SDL_StartTextInput() : SDL_StopTextInput();
}

void Devices::Rumble(int gamepad, float slow, float fast) {
    // In milliseconds, about 65 seconds. A later call replaces the running one, so strengths of 0
    // end it sooner.
    constexpr Uint32 Longest = 0xFFFF;
    // Clamped first, since a larger number would not fit into 16 bits: 0.5 becomes 32767, and 2
    // counts as 1.
    const auto strength = [](float part) { return static_cast<Uint16>(std::clamp(part, 0.0f, 1.0f) * 0xFFFF); };
    if (const auto pad = pads.find(gamepad); pad != pads.end()) SDL_GameControllerRumble(pad->second.device, strength(slow), strength(fast), Longest);
}
