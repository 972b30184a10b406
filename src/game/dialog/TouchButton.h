#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Event.h"
#include "engine/maths/Color.h"
#include "game/core/input/StickPush.h"

class AudioClip;
class Collider;
class OnscreenInput;
class SpriteText;

/// A button that stands in the scene. The first tap selects it, the second one acts; the menu's keys do the same.
class TouchButton : public Component {
    COMPONENT(TouchButton, Component)
public:
    Event<> action;
    Ref<Collider> collider;
    bool selected = false;
    /// Changes its colour while the button is selected.
    Ref<SpriteText> selectText;
    Color originalColor{1, 1, 1};
    Color SELECT_COLOR{0.392f, 1, 1};
    Ref<AudioClip> selectSound;
    /// All buttons of the menu, this one too. One of them is selected at a time.
    std::vector<Ref<TouchButton>> buttonSet;
    Ref<TouchButton> nextButton;
    Ref<TouchButton> previousButton;
    /// The first press of a key selects this button.
    bool isFirstButton = false;

    void SetSelected(bool isSelected);
    void OnButtonPress();

    void FirstFrame() override;
    void Frame() override;
    void LateFrame() override { buttonPressRegistered = false; }

private:
    void OnTouch(const OnscreenInput& aTouch);
    void MoveSelection(Ref<TouchButton> to);
    bool IsAnySelected() const;
    void RegisterButtonPress();

    StickPush stick;
    /// One button of the menu has reacted to a key in this frame: the others don't.
    bool buttonPressRegistered = false;
};
