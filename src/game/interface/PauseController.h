#pragma once

#include "engine/core/Clock.h"
#include "engine/core/Component.h"

class AudioClip;
class Button;

/// Stops the game and shows the pause menu.
class PauseController : public Component {
    COMPONENT(PauseController, Component)
public:
    static inline Ref<PauseController> me;
    static inline bool isPaused = false;

    /// Seen while paused.
    Ref<Object> content;
    Ref<Button> resumeTextButton;
    Ref<AudioClip> pauseSound;

    void Pause() { Pause(false); }
    /// Does nothing while paused already. `quiet` leaves out the sound.
    void Pause(bool quiet);
    void UnPause();
    void TogglePause();
    static bool IsPaused() { return isPaused; }
    /// Gives keys and gamepad the menu's first entry.
    static void SelectFirst();
    void OnQuit();

    void FirstFrame() override;
    void Destroyed() override;

private:
    void CloseMenu();

    TimeHold timeHold;
};
