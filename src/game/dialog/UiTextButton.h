#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Event.h"
#include "engine/maths/Color.h"

class AudioClip;
class UiText;

/// Makes a UiText a button of a menu. What must not happen by mistake can ask for a second tap.
class UiTextButton : public Component {
    COMPONENT(UiTextButton, Component)
public:
    Ref<UiText> text;
    Color highlightColor;
    /// While it waits for the second tap.
    Color doubleTapColor;
    /// The text's own.
    Color normalColor;
    /// All buttons of the menu, this one too. One of them is selected at a time.
    std::vector<Ref<UiTextButton>> otherButtons;
    Event<> onClick;
    bool doubleTap = false;
    bool isSingleTapped = false;
    std::string doubleTapTextKey = "ui.buttonConfirm";
    std::string doubleTapText;
    std::string originalText;
    Ref<AudioClip> highlightSound;
    Ref<AudioClip> onClickSound;
    /// Selecting the button makes no sound.
    bool quiet = false;

    void OnSelect();
    void OnDeselect();
    void OnClick();
    void SetText(const std::string& aText);
    void SetQuiet(bool enable) { quiet = enable; }
    void InitDoubleTapTexts();

    void FirstFrame() override;
};
