#pragma once

#include <string>

#include "engine/core/Clock.h"
#include "engine/core/Component.h"

class AudioClip;
class Button;
class Label;

/// Stops the game and shows the pause menu. Quitting asks for a second press.
class PauseController : public Component {
    COMPONENT(PauseController, Component)
public:
    static inline Ref<PauseController> me;
    static inline bool isPaused = false;

    /// Seen while paused.
    Ref<Object> content;
    Ref<Label> titleText;
    Ref<Label> resumeText;
    Ref<Label> quitText;
    Ref<Button> resumeTextButton;
    Ref<Button> quitTextButton;
    Ref<AudioClip> pauseSound;
    Ref<AudioClip> touchSound;
    Ref<AudioClip> selectSound;

    void Pause() { Pause(false); }
    /// Does nothing while paused already. `quiet` leaves out the sound.
    void Pause(bool quiet);
    void UnPause();
    void TogglePause();
    static bool IsPaused() { return isPaused; }
    /// Gives keys and gamepad the menu's first entry.
    static void SelectFirst();
    void OnQuit();
    void OnButtonHighlight();

    void FirstFrame() override;
    void Frame() override;
    void Destroyed() override;

private:
    void Release();
    void SetPauseVolume(float aVolume);
    void SetConfirmQuit(bool confirm);

    TimeHold timeHold;
    std::string quitNormalString;
    std::string quitConfirmString;
    bool confirmQuit = false;
    Ref<Object> lastSelectedObject;
};
