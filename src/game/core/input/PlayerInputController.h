#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Event.h"
#include "engine/core/StartValues.h"
#include "engine/maths/Vector2.h"

class PauseController;
class PlayerControl;
class PlayerInput;
struct InputContext;
struct SequenceHaptic;

/// One shake of a gamepad. Times are real seconds.
struct Rumble {
    float lfStrength = 0;
    float hfStrength = 0;
    float duration = 0;
    float startTime = 0;

    bool IsExpired() const;
};

/// Turns what is done on keyboard and gamepad into virtual axes and buttons, and shakes the gamepad. Stands on the object
/// whose PlayerInput calls the `On...Pressed` operations.
class PlayerInputController : public Component {
    COMPONENT(PlayerInputController, Component)
public:
    static constexpr const char* ACTION_BUTTON_NAME = "Action";

    static inline Ref<PlayerInputController> instance;
    static RunValue<Event<>> onUiSubmit;
    static RunValue<Event<>> onUiCancel;
    /// Newest first; only the newest one is felt.
    static RunValue<std::vector<Rumble>> currentRumbles;

    // Maps of actions: those in use, and the pairs to choose from.
    static RunValue<std::string> currentPlayerActionMap;
    static RunValue<std::string> currentUiActionMap;
    static const std::string normalPlayerActionMap;
    static const std::string normalUiActionMap;
    static const std::string tvosPlayerActionMap;
    static const std::string tvosUiActionMap;

    /// Without it, the game can't be paused.
    Ref<PauseController> pauseController;
    Ref<PlayerInput> playerInput;
    Ref<PlayerControl> playerControl;
    float playerDeadzone = 0.125f;
    float lastRollTime = 0;
    float timeBetweenRolls = 0.5f;
    float currentLfStrengh = 0;
    float currentHfStrengh = 0;
    bool gamepadConnectedLastFrame = false;
    bool startInUiMode = false;
    bool isInUiMode = false;

    void OnGamepadActionPressed(const InputContext& context);
    void OnGamepadRollPressed(const InputContext& context);
    void OnGamepadUiForwardPressed(const InputContext& context);
    void OnGamepadUiBackwardPressed(const InputContext& context);
    void OnGamepadPausePressed(const InputContext& context);
    void OnUiSubmitPressed(const InputContext& context);
    void OnUiCancelPressed(const InputContext& context);

    /// Lets keys and buttons act in menus, or for the player's character again.
    void SetUiActionMap(bool enable);
    static void SetNewActionMaps(const std::string& playerMap, const std::string& uiMap);
    /// To be called after a change of the setting.
    static void RefreshDeadzone();
    float GetDeadzone();

    void PerformGamepadRumble(float strength);
    /// Sharpness is the share of the fast motor.
    void PerformCustomRumble(float strength, float duration, float sharpness);
    void PerformRumbleSequence(const std::vector<SequenceHaptic>& haptics);
    void CancelHaptics();

    void FirstFrame() override;
    void PhysicsStep() override;
    void Frame() override;
    void ApplicationFocus(bool hasFocus) override;

private:
    /// Where the stick is pushed; zero while it is inside the dead zone.
    Vector2 ReadStick();
    void FollowStick();
    void PauseOnGamepadLoss();
    bool CanPauseByItself() const;
    void RumbleStep();
    void StopMotors();
    Routine PlayRumbleSequence(std::vector<SequenceHaptic> haptics);
};
