#pragma once

#include <string>

#include "engine/core/Component.h"
#include "engine/maths/Rect.h"
#include "game/core/scene/GameController.h"

class CanvasElement;
class Image;
class Label;

/// A hint over the picture, with the names of the buttons in use. It comes after a while and fades when it isn't needed
/// any more. It is as large as the player likes his texts, and lies at the lower edge, or at the upper one while there are words to read.
class TextTutorial : public Component {
    COMPONENT(TextTutorial, Component)
public:
    /// Seconds before the hint comes.
    float waitToFadeIn = 4;
    /// How much of what is missing appears in a second.
    float fadeInSpeed = 0.4f;
    bool instantFadeOut = false;
    Ref<Label> text;
    /// Pictures for those who play by touch, and for all others. Unset: the first picture below this object for both.
    Ref<Image> image;
    Ref<Image> noTouchimage;
    /// Take the places of "%b" and "%a".
    GameController::InputActionText button = GameController::InputActionText::Move;
    GameController::InputActionText button2 = GameController::InputActionText::Move;
    std::string touchTutorialText = "textTutorial.Touch";
    std::string controllerTutorialText = "textTutorial.Controller";
    bool inFrontOfHud = false;
    /// On a desktop the text for touch is only for fingers: the mouse counts as a touch, too.
    bool hideTouchOnDesktop = false;
    /// The hint goes while something is being said, which would lie under it.
    bool hideDuringDialog = false;
    /// The hint goes while enemies are near, when they have won, and while a scene holds the player.
    bool hideDuringFights = false;
    /// The hint goes for good when it has been seen for so long. 0: it stays for as long as it is needed.
    float secondsToShow = 0;

    std::string GetText(const std::string& aKey) const;
    std::string GetButtonText() const;
    std::string GetButtonText2() const;
    static void SetAlpha(Ref<CanvasElement> graphic, float alpha);
    /// The hint goes for good, unless FadeBackIn is called within a few seconds.
    void FadeOut();
    void FadeBackIn();

    void Enabled() override;
    void FirstFrame() override;
    void Frame() override;

private:
    void PickText();
    /// The kind of device that the player holds.
    static std::string Device();
    bool IsInTheWay() const;
    /// False when there are words at both edges.
    bool FindPlace();
    void FitText();
    void LieAtTop(bool isAtTop);
    Rect OnScreen() const;
    void ShowAlpha() const;

    std::string toldFor;
    float currentAlpha = 0;
    /// The widest it gets, for all of its text in one line.
    float fullWidth = 0;
    float secondsShown = 0;
    bool fadein = false;
    bool canFadeIn = true;
    Routine killRoutine;
};
