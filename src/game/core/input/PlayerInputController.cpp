/*
 * Connects input actions and the gamepad's motors with the game. Callbacks turn presses into named
 * virtual buttons, while the stick is read in frames and physics steps alike and written to the
 * controller axes. The names of the action maps for play and for menus are shared by all
 * instances, and isInUiMode picks between them. Rumbles wait in a shared list with the newest in
 * front, from which RumbleStep() feeds the motors.
 */
#include "game/core/input/PlayerInputController.h"

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/core/StartValues.h"
#include "engine/data/Register.h"
#include "engine/input/Input.h"
#include "engine/input/PlayerInput.h"
#include "game/core/input/HapticsController.h"
#include "game/core/input/VirtualInput.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/GameSystem.h"
#include "game/core/scene/Surroundings.h"
#include "game/interface/screens/PauseController.h"
#include "game/save/SaveManager.h"

const std::string PlayerInputController::normalPlayerActionMap = "Player";
const std::string PlayerInputController::normalUiActionMap = "UI";
const std::string PlayerInputController::tvosPlayerActionMap = "TvOsPlayer";
const std::string PlayerInputController::tvosUiActionMap = "TvOsUi";

RunValue<Event<>> PlayerInputController::onUiSubmit;
RunValue<Event<>> PlayerInputController::onUiCancel;
RunValue<std::vector<Rumble>> PlayerInputController::currentRumbles;
RunValue<std::string> PlayerInputController::currentPlayerActionMap{"Player"};
RunValue<std::string> PlayerInputController::currentUiActionMap{"UI"};

namespace {

/// Motors at full strength drown everything else.
constexpr float MotorStrength = 0.25f;

// Set when the saved deadzone has to be read anew, which GetDeadzone() does at its next call.
RunValue<bool> checkPlayerDeadzone{true};

// Lets one phase through, so that the other phases of the same press don't act again.
bool IsPress(const InputContext& context) { return context.phase == InputContext::Phase::Performed; }

void GamepadWasUsed() {
    VirtualInput::SetInputToController();
    GameSystem::SetSessionBool("GamepadUsedInSession", true);
}

void WriteControllerAxes(Vector2 stick) {
    VirtualInput::UpdateAxis("ControllerHorizontal", stick.x);
    VirtualInput::UpdateAxis("ControllerVertical", stick.y);
}
}

// The start has to come from the same clock, as it does in PerformCustomRumble().
bool Rumble::IsExpired() const { return duration < Clock::RealTime() - startTime; }

void PlayerInputController::FirstFrame() {
    instance = this;
    playerInput = Get<PlayerInput>();
    if (const Ref<Object> player = Object::FindByTag("Player")) playerControl = player->Get<PlayerControl>();
    // The motors aren't tied to this component, so a rumble begun earlier may still be running.
    Input::PauseRumble();
    Input::ResetRumble();
    RefreshDeadzone();
    // Needs playerInput, so it can't come before the lookup above.
    SetUiActionMap(startInUiMode);
}

void PlayerInputController::OnGamepadActionPressed(const InputContext& context) {
    if (!IsPress(context) || PauseController::isPaused) return;
    VirtualInput::TriggerButton("ControllerAction");
    // A click is a tap, which does all of this itself.
    if (!Input::IsMouseHeld(0)) {
        const bool isTaken = Surroundings::SystemTriggerInteraction();
        // An interaction that takes the press wins over an attack, and so does a usable selected
        // item. The action button is triggered in all these cases.
        if (!isTaken && playerControl && !GameController::IsSelectedItemUsable()) playerControl->attack();
        VirtualInput::TriggerButton(ACTION_BUTTON_NAME);
    }
    VirtualInput::SetInputToController();
}

void PlayerInputController::OnGamepadRollPressed(const InputContext& context) {
    if (!IsPress(context) || PauseController::isPaused) return;
    // A press that comes too soon is dropped, not saved up, and leaves lastRollTime alone, so
    // hammering the button doesn't put off the next roll. With 0.5 seconds between rolls and one
    // at 10.0, a press at 10.3 is lost and one at 10.6 rolls.
    if (Clock::Time() - lastRollTime > timeBetweenRolls) {
        lastRollTime = Clock::Time();
        VirtualInput::TriggerButton("Roll");
    }
    GamepadWasUsed();
}

void PlayerInputController::OnGamepadUiForwardPressed(const InputContext& context) {
    if (!IsPress(context) || PauseController::isPaused) return;
    VirtualInput::TriggerButton("ControllerSelectForward");
    VirtualInput::SetInputToController();
}

void PlayerInputController::OnGamepadUiBackwardPressed(const InputContext& context) {
    if (!IsPress(context) || PauseController::isPaused) return;
    VirtualInput::TriggerButton("ControllerSelectBack");
    GamepadWasUsed();
}

// Unlike the gamepad's other buttons this one also acts during a pause, since it has to end it as
// well. While a button is being rebound in the settings, the press is ignored.
void PlayerInputController::OnGamepadPausePressed(const InputContext& context) {
    if (!IsPress(context) || !pauseController || !GameController::CanPauseGame()) return;
    if (!GameController::settingsOpen) {
        pauseController->TogglePause();
    } else if (!GameController::rebinding) {
        GameController::OpenSettings(false);
    }
}

// Has no check for a pause, so menus can be used during one.
void PlayerInputController::OnUiSubmitPressed(const InputContext& context) {
    if (!IsPress(context)) return;
    VirtualInput::TriggerButton("UiSubmit");
    onUiSubmit.Raise();
}

void PlayerInputController::OnUiCancelPressed(const InputContext& context) {
    if (!IsPress(context)) return;
    VirtualInput::TriggerButton("UiCancel");
    onUiCancel.Raise();
}

void PlayerInputController::SetUiActionMap(bool enable) {
    isInUiMode = enable;
    const std::string& map = enable ? currentUiActionMap : currentPlayerActionMap;
    playerInput->actions->UseMap(map);
    Log::Message("Map Mode: " + map);
}

// The names outlive the instance and serve later ones too. A present instance changes maps at once
// but keeps its mode.
void PlayerInputController::SetNewActionMaps(const std::string& playerMap, const std::string& uiMap) {
    if (playerMap == currentPlayerActionMap && uiMap == currentUiActionMap) return;
    currentPlayerActionMap = playerMap;
    currentUiActionMap = uiMap;
    if (instance) instance->SetUiActionMap(instance->isInUiMode);
}

void PlayerInputController::RefreshDeadzone() { checkPlayerDeadzone = true; }

float PlayerInputController::GetDeadzone() {
    // Only the first call after RefreshDeadzone() goes to the save, as the stick is read several
    // times a frame.
    if (std::exchange(checkPlayerDeadzone, false)) playerDeadzone = SaveManager::GetPlayerJoystickDeadzone();
    return playerDeadzone;
}

Vector2 PlayerInputController::ReadStick() {
    const InputActions& actions = *playerInput->actions;
    const Vector2 stick = actions.Value(actions.CurrentMap() == normalUiActionMap ? "Navigate" : "Move");
    const float deadzone = GetDeadzone();
    // Each axis is tested by itself, but the stick passes whole and unscaled. With a deadzone of
    // 0.2, (0.5, 0.1) stays as it is, while (0.15, 0.15) becomes zero.
    return std::abs(stick.x) > deadzone || std::abs(stick.y) > deadzone ? stick : Vector2();
}

void PlayerInputController::PhysicsStep() {
    // What was pushed in this frame already counts in its steps.
    WriteControllerAxes(ReadStick());
}

void PlayerInputController::Frame() {
    FollowStick();
    PauseOnGamepadLoss();
    RumbleStep();
}

void PlayerInputController::FollowStick() {
    const Vector2 stick = ReadStick();
    WriteControllerAxes(stick);
    // The axes are written at rest too, or they would keep the last push. Only a real push makes
    // the gamepad the current input; otherwise an idle one would take over from touch in every
    // frame.
    if (stick == Vector2()) return;
    GamepadWasUsed();
}

bool PlayerInputController::CanPauseByItself() const { return pauseController && !GameController::settingsOpen && !GameController::rebinding; }

void PlayerInputController::PauseOnGamepadLoss() {
    const bool isConnected = Input::HasGamepad();
    // Updated before the early return, so that a loss shows in just the one frame in which it
    // happens.
    const bool wasConnected = std::exchange(gamepadConnectedLastFrame, isConnected);
    if (!wasConnected || isConnected || !CanPauseByItself()) return;
    // Losing a gamepad that isn't the current input doesn't interrupt the game.
    if (VirtualInput::GetCurrentInputState() == VirtualInput::CurrentInputState::Controller) pauseController->Pause(false);
}

void PlayerInputController::ApplicationFocus(bool hasFocus) {
    if (!hasFocus && CanPauseByItself()) pauseController->Pause(true);
}

void PlayerInputController::PerformGamepadRumble(float strength) { PerformCustomRumble(strength, 0.1f, 0.5f); }

void PlayerInputController::PerformCustomRumble(float strength, float duration, float sharpness) {
    // Sharpness shares the strength out between the motors: strength 0.8 with sharpness 0.25 gives
    // 0.6 to the slow one and 0.2 to the fast one.
    const float slow = std::clamp((1 - sharpness) * strength, 0.0f, 1.0f), fast = std::clamp(strength * sharpness, 0.0f, 1.0f);
    // Goes in front because RumbleStep() plays the front one only. An older rumble that lasts
    // longer is felt again once this one has expired.
    currentRumbles.insert(currentRumbles.begin(), {slow, fast, duration, Clock::RealTime()});
}

void PlayerInputController::PerformRumbleSequence(const std::vector<SequenceHaptic>& haptics) {
    // While time stands still a sequence is dropped, not put off.
    if (Clock::TimeScale() > 0) PlayRumbleSequence(haptics);
}

// Has its own copy of the beats, as it goes on after the call has returned.
Routine PlayerInputController::PlayRumbleSequence(std::vector<SequenceHaptic> haptics) {
    for (const SequenceHaptic& haptic : haptics) {
        PerformCustomRumble(haptic.strength, haptic.duration, haptic.sharpness);
        co_await Seconds(haptic.wait);
    }
}

void PlayerInputController::CancelHaptics() {
    currentRumbles.clear();
    // Emptying the list alone would leave the motors on until the next RumbleStep().
    StopMotors();
}

void PlayerInputController::RumbleStep() {
    if (currentRumbles.empty()) {
        if (currentLfStrengh > 0 || currentHfStrengh > 0) StopMotors();
        return;
    }
    // Refers into the list, so it must not be used after the erasing below.
    const Rumble& newest = currentRumbles.front();
    // The motors are set only when the strengths change. What is compared is the strength before
    // MotorStrength scales it: 0.8 is kept as 0.8 and sent as 0.2.
    if (Input::HasGamepad() && (newest.lfStrength != currentLfStrengh || newest.hfStrength != currentHfStrengh)) {
        currentLfStrengh = newest.lfStrength;
        currentHfStrengh = newest.hfStrength;
        Input::SetRumble(currentLfStrengh * MotorStrength, currentHfStrengh * MotorStrength);
        Input::ResumeRumble();
    }
    // After the newest has been felt, however short it is.
    std::erase_if(currentRumbles, [](const Rumble& rumble) { return rumble.IsExpired(); });
}

void PlayerInputController::StopMotors() {
    Input::PauseRumble();
    // RumbleStep() compares with these. If they kept their values, the same rumble asked for again
    // would seem to be playing already and stay silent.
    currentLfStrengh = currentHfStrengh = 0;
}

REGISTER_COMPONENT(PlayerInputController, FIELDS(pauseController, startInUiMode, timeBetweenRolls),
                   OPERATIONS(OnGamepadActionPressed, OnGamepadRollPressed, OnGamepadUiForwardPressed, OnGamepadUiBackwardPressed, OnGamepadPausePressed,
                              OnUiSubmitPressed, OnUiCancelPressed),
                   ORDER(-50))
