/*
 * Keeps axes and buttons in tables by name, which grow as names are used. TriggerButton only
 * primes a button, FrameStart makes it count and FrameEnd releases it, so a press made in a frame
 * without a physics step waits instead of being lost.
 */
#include "game/core/input/VirtualInput.h"

#include <unordered_map>

#include "engine/core/StartValues.h"
#include "game/save/SaveManager.h"

namespace {

// Released must stay first: a button looked up for the first time starts with the value zero.
enum class ButtonState { Released, Primed, Pressed };

RunValue<std::unordered_map<std::string, float>> axises;
RunValue<std::unordered_map<std::string, ButtonState>> buttons;
RunValue<VirtualInput::CurrentInputState> currentInputState{VirtualInput::CurrentInputState::Touch};
RunValue<bool> checkInputStateFromMemory{true};

void Change(ButtonState from, ButtonState to) {
    for (auto& [name, state] : buttons) {
        if (state == from) state = to;
    }
}
}

// An axis that nobody has written yet is entered here and reads 0.
float VirtualInput::GetAxis(const std::string& axis) { return axises[axis]; }
void VirtualInput::UpdateAxis(const std::string& axis, float value) { axises[axis] = value; }

bool VirtualInput::GetButtonDown(const std::string& button) { return buttons[button] == ButtonState::Pressed; }

void VirtualInput::TriggerButton(const std::string& button) {
    ButtonState& state = buttons[button];
    // Priming a button that is Pressed would carry it past FrameEnd, and the next FrameStart would
    // press it again.
    if (state != ButtonState::Pressed) state = ButtonState::Primed;
}

void VirtualInput::FrameStart() { Change(ButtonState::Primed, ButtonState::Pressed); }
void VirtualInput::FrameEnd() { Change(ButtonState::Pressed, ButtonState::Released); }

VirtualInput::CurrentInputState VirtualInput::GetCurrentInputState() {
    // The save is read only at the first question; after that the value in memory counts.
    if (std::exchange(checkInputStateFromMemory, false)) {
        currentInputState = SaveManager::GetInputModeTouch() ? CurrentInputState::Touch : CurrentInputState::Controller;
    }
    return currentInputState;
}

void VirtualInput::SetInputToTouch(bool indirect) {
    currentInputState = indirect ? CurrentInputState::IndirectTouch : CurrentInputState::Touch;
    // Only touch or no touch is saved, so an IndirectTouch is read back as Touch.
    SaveManager::SetInputModeTouch(true);
}

void VirtualInput::SetInputToController() {
    currentInputState = CurrentInputState::Controller;
    SaveManager::SetInputModeTouch(false);
}
