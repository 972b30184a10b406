#pragma once

#include <string>

#include "engine/core/Component.h"
#include "game/core/scene/GameController.h"

class CanvasElement;
class Image;
class Label;

/// A hint over the picture, with the names of the buttons in use. It comes after a while and fades when it isn't needed
/// any more.
class TextTutorial : public Component {
    COMPONENT(TextTutorial, Component)
public:
    /// Seconds.
    float waitToFadeIn = 4;
    bool instantFadeOut = false;
    Ref<Label> text;
    /// For those who play by touch, and for all others. Unset: the first one below for both.
    Ref<Image> image;
    Ref<Image> noTouchimage;
    /// Take the places of "%b" and "%a".
    GameController::InputActionText button = GameController::InputActionText::Move;
    GameController::InputActionText button2 = GameController::InputActionText::Move;
    std::string touchTutorialText = "textTutorial.Touch";
    std::string controllerTutorialText = "textTutorial.Controller";
    bool inFrontOfHud = false;
    /// A mouse counts as a touch, too.
    bool hideTouchOnDesktop = false;
    /// Not while something is being said, which would lie under it.
    bool hideDuringDialog = false;
    /// Who fights has other things to look at.
    bool hideDuringFights = false;
    /// Whoever hasn't done it by then doesn't care to. 0: for as long as it is needed.
    float secondsToShow = 0;

    std::string GetText(const std::string& aKey) const;
    std::string GetButtonText() const;
    std::string GetButtonText2() const;
    static void SetAlpha(Ref<CanvasElement> graphic, float alpha);
    /// It goes for good, unless it is called back in time.
    void FadeOut();
    void FadeBackIn();

    void Enabled() override;
    void FirstFrame() override;
    void Frame() override;

private:
    void PickText();
    /// Which device the player holds.
    static std::string Device();
    bool IsInTheWay() const;
    void ShowAlpha() const;

    std::string toldFor;
    float currentAlpha = 0;
    float secondsShown = 0;
    bool fadein = false;
    bool canFadeIn = true;
    Routine killRoutine;
};
