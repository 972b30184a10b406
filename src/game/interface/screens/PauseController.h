#pragma once

#include <string>
#include <vector>

#include "engine/core/Clock.h"
#include "engine/core/Component.h"
#include "engine/core/StartValues.h"
#include "engine/data/Record.h"

class AudioClip;
class Button;
class Image;
class Label;
class Sprite;

/// Stops the game and shows the pause menu. On either side of it hangs a cherub, a picture that tells how the story stands.
class PauseController : public Component {
    COMPONENT(PauseController, Component)
public:
    /// A picture that scenes ask for by its name.
    struct Cherub {
        RECORD(Cherub)
        std::string id;
        Ref<Sprite> sprite;
    };

    /// The pause menu of the present scene.
    static inline Ref<PauseController> me;
    static inline RunValue<bool> isPaused{false};

    /// Seen while paused.
    Ref<Object> content;
    Ref<Label> titleText;
    Ref<Label> resumeText;
    Ref<Label> settingsText;
    Ref<Label> quitText;
    std::string quitNormalString;
    std::string quitConfirmString;
    /// The player has chosen to quit; one more press does it.
    bool confirmQuit = false;
    Ref<Button> resumeTextButton;
    Ref<Button> settingsTextButton;
    Ref<Button> quitTextButton;
    Ref<AudioClip> pauseSound;
    Ref<AudioClip> touchSound;
    Ref<AudioClip> selectSound;
    Ref<Image> leftCherub;
    Ref<Image> rightCherub;
    Ref<Sprite> originalCherub;
    std::vector<Cherub> cherubs;
    Routine resetCherubCoroutine;
    Ref<Object> lastSelectedObject;

    void Pause() { Pause(false); }
    /// Does nothing while paused already. `quiet` leaves out the sound.
    void Pause(bool quiet);
    void UnPause();
    void TogglePause();
    static bool IsPaused() { return isPaused; }
    void OpenSettings();
    /// The first press only asks.
    void OnQuit();
    void OnButtonHighlight();
    /// Gives keys and gamepad the menu's first entry.
    static void SelectFirst();
    /// How loud the game is behind the menu, in decibels.
    void SetPauseVolume(float aVolume);

    /// Changes both pictures. Letter case doesn't matter; an unknown name changes nothing.
    static void SetCherub(const std::string& aId);
    void SystemSetCherub(const std::string& aId);
    static void ResetCherub();
    void SystemResetCherub();
    /// Brings the usual pictures back after so many seconds of game time. Asked again, it waits anew.
    static void ResetCherubLater(float aSeconds);
    void SystemResetCherubLater(float aSeconds);

    void FirstFrame() override;
    void Frame() override;
    void Destroyed() override;

private:
    void ShowTexts();
    void KeepSelection();
    void CloseMenu();
    void SetConfirmQuit(bool confirm);
    void ShowCherub(Ref<Sprite> sprite);

    /// Keys and buttons go back to another menu afterwards, and not to the player's character.
    bool liesOverMenu = false;
    TimeHold timeHold;
};
