/*
 * Numbers all controls in one row and turns the numbers into paths, shown names, schemes and
 * directions. The table is filled once, at the first question that needs it, with SDL's key names
 * and then with Others; a path's position there is its number. So the order of Others has to
 * follow the constants of Controls, which in turn follow SDL's numbers for keys and pad buttons.
 */
#include "engine/input/Controls.h"

#include <SDL.h>

#include <unordered_map>

#include "engine/platform/Text.h"

namespace {

struct Names {
    const char* path;
    const char* display;
};

// An entry's position plus MouseFirst is its control: "gamepad/south" stands at 5 and is 517. The
// checks below compare counts and borders but not the order, so two swapped entries would still
// compile.
constexpr Names Others[] = {
    {"mouse/left", "Left Click"},
    {"mouse/right", "Right Click"},
    {"mouse/middle", "Middle Click"},
    {"mouse/back", "Mouse Back"},
    {"mouse/forward", "Mouse Forward"},
    {"gamepad/south", "A"},
    {"gamepad/east", "B"},
    {"gamepad/west", "X"},
    {"gamepad/north", "Y"},
    {"gamepad/select", "Select"},
    {"gamepad/guide", "Guide"},
    {"gamepad/start", "Start"},
    {"gamepad/leftStickPress", "LS"},
    {"gamepad/rightStickPress", "RS"},
    {"gamepad/leftShoulder", "LB"},
    {"gamepad/rightShoulder", "RB"},
    {"gamepad/dpad/up", "D-Pad Up"},
    {"gamepad/dpad/down", "D-Pad Down"},
    {"gamepad/dpad/left", "D-Pad Left"},
    {"gamepad/dpad/right", "D-Pad Right"},
    {"gamepad/extra", "Extra"},
    {"gamepad/paddle1", "Paddle 1"},
    {"gamepad/paddle2", "Paddle 2"},
    {"gamepad/paddle3", "Paddle 3"},
    {"gamepad/paddle4", "Paddle 4"},
    {"gamepad/touchpad", "Touchpad"},
    {"gamepad/leftTrigger", "LT"},
    {"gamepad/rightTrigger", "RT"},
    {"gamepad/leftStick/up", "Left Stick Up"},
    {"gamepad/leftStick/down", "Left Stick Down"},
    {"gamepad/leftStick/left", "Left Stick Left"},
    {"gamepad/leftStick/right", "Left Stick Right"},
    {"gamepad/rightStick/up", "Right Stick Up"},
    {"gamepad/rightStick/down", "Right Stick Down"},
    {"gamepad/rightStick/left", "Right Stick Left"},
    {"gamepad/rightStick/right", "Right Stick Right"},
    {"gamepad/leftStick", "Left Stick"},
    {"gamepad/rightStick", "Right Stick"},
    {"gamepad/dpad", "D-Pad"},
};
static_assert(std::size(Others) == Controls::Count - Controls::MouseFirst);
// Lets a scancode serve as the number of a control without conversion.
static_assert(Controls::MouseFirst == SDL_NUM_SCANCODES);
static_assert(Controls::LeftTrigger == Controls::GamepadFirst + SDL_CONTROLLER_BUTTON_MAX);

constexpr int DirectionPadParts = Controls::GamepadFirst + SDL_CONTROLLER_BUTTON_DPAD_UP;

/// "Left Shift" becomes "keyboard/leftShift".
std::string KeyPath(int key) {
    std::string path = "keyboard/";
    bool startsWord = false;
    for (const char c : std::string(SDL_GetScancodeName(static_cast<SDL_Scancode>(key)))) {
        if (c == ' ') {
            startsWord = true;
            continue;
        }
        // While the path still ends with the slash, this is the first letter and becomes small.
        path += static_cast<char>(startsWord ? SDL_toupper(c) : path.back() == '/' ? SDL_tolower(c) : c);
        startsWord = false;
    }
    return path;
}

struct Table {
    std::vector<std::string> paths;
    std::unordered_map<std::string, int> numbers;

    Table() {
        for (int key = 0; key < Controls::MouseFirst; ++key) {
            std::string path = KeyPath(key);
            // Some keys have no name of their own, such as the one beside the left shift of European keyboards.
            if (path.ends_with('/') || numbers.contains(path)) path = "keyboard/key" + std::to_string(key);
            // Keys without a usable name are added too, since a gap would shift the numbers of all
            // that follow.
            Add(std::move(path));
        }
        for (const Names& other : Others) Add(other.path);
    }
    void Add(std::string path) {
        // The size is the path's number only as long as the path has not been added.
        numbers[path] = static_cast<int>(paths.size());
        paths.push_back(std::move(path));
    }
};

const Table& All() {
    static const Table table;
    return table;
}
}

int Controls::Find(const std::string& path) {
    const auto found = All().numbers.find(path);
    return found == All().numbers.end() ? None : found->second;
}

// For None this throws std::out_of_range, as -1 becomes a huge index.
const std::string& Controls::PathOf(int control) { return All().paths.at(static_cast<size_t>(control)); }
const std::vector<std::string>& Controls::Paths() { return All().paths; }

std::string Controls::DisplayName(int control) {
    if (control == None) return "";
    if (control >= MouseFirst) return Others[control - MouseFirst].display;
    const auto key = static_cast<SDL_Scancode>(control);
    // Without a window the system tells no layout.
    const std::string name = SDL_GetKeyName(SDL_GetKeyFromScancode(key));
    if (name.empty()) return SDL_GetScancodeName(key);
    return Text::Characters(name).size() == 1 ? Text::ToUpper(name) : name;
}

const std::string& Controls::SchemeOf(int control) {
    // Static, because callers get a reference. None lies below GamepadFirst and so counts as
    // keyboard.
    static const std::string keyboard = "Keyboard", gamepad = "Gamepad";
    return control < GamepadFirst ? keyboard : gamepad;
}

// Whatever is not one of the sticks gets the parts of the direction pad, so this is to be asked
// about directions only.
int Controls::FirstPart(int direction) { return direction == LeftStick ? LeftStickParts : direction == RightStick ? RightStickParts : DirectionPadParts; }

int Controls::DirectionOf(int control) {
    for (int direction = LeftStick; direction < Count; ++direction) {
        // Left stick down is 541, 1 after LeftStickParts at 540, and so belongs to LeftStick.
        // Whole directions are parts of nothing and give None.
        const int part = control - FirstPart(direction);
        if (part >= 0 && part < 4) return direction;
    }
    return None;
}

bool Controls::ActsInText(int control) {
    switch (control) {
        case SDL_SCANCODE_ESCAPE:
        case SDL_SCANCODE_RETURN:
        case SDL_SCANCODE_KP_ENTER:
        case SDL_SCANCODE_TAB:
        case SDL_SCANCODE_UP:
        case SDL_SCANCODE_DOWN: return true;
        // Mouse and gamepad go on acting. The remaining keys, the left and right arrows among
        // them, are left to the text.
        default: return control >= MouseFirst;
    }
}
