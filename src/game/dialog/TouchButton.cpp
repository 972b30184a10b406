/*
 * Runs a menu of buttons in the scene, by touch and by controller, where a first press selects and
 * a second acts. FirstFrame registers OnTouch, which tests the tap's ray against the collider,
 * while Frame reads keys and stick; both ways of pressing end in OnButtonPress. A handled key
 * marks all of buttonSet through buttonPressRegistered, so no other button reacts in the same
 * frame, and LateFrame clears the mark.
 */
#include "game/dialog/TouchButton.h"

#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "engine/graphics/Camera.h"
#include "engine/physics/Collider.h"
#include "game/core/input/HapticsController.h"
#include "game/core/input/OnscreenInput.h"
#include "game/core/input/VirtualInput.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/sound/AudioManager.h"
#include "game/dialog/SpriteText.h"
#include "game/interface/screens/PauseController.h"

void TouchButton::FirstFrame() { GameController::RegisterTouchButton({this, &TouchButton::OnTouch}); }

void TouchButton::OnTouch(const OnscreenInput& aTouch) {
    if (!object->IsActiveInScene() || !SceneCamera::mainCamera) return;
    Vector3 origin, direction;
    float distance = 0;
    SceneCamera::mainCamera->ScreenToRay(aTouch.GetPosition(), origin, direction);
    if (collider->Bounds().HitBy(origin, direction, distance)) OnButtonPress();
}

void TouchButton::Frame() {
    // Read before the return below, so the stick is followed during a pause too.
    const StickPush::Step step = stick.Next();
    if (buttonPressRegistered || PauseController::isPaused) return;
    if (VirtualInput::GetButtonDown("ControllerSelectForward") || step == StickPush::Step::Down) MoveSelection(nextButton);
    // Checked again because the move above may just have used up this frame's press.
    if (!buttonPressRegistered && (VirtualInput::GetButtonDown("ControllerSelectBack") || step == StickPush::Step::Up)) MoveSelection(previousButton);
    // As a first tap does, a first press only selects.
    const bool isMeant = selected || (isFirstButton && !IsAnySelected());
    if (!buttonPressRegistered && isMeant && VirtualInput::GetButtonDown("ControllerAction")) {
        RegisterButtonPress();
        OnButtonPress();
    }
}

void TouchButton::MoveSelection(Ref<TouchButton> to) {
    // With nothing selected, either direction selects the first button, and the others stay out of
    // it.
    if (isFirstButton && !IsAnySelected()) to = this;
    else if (!selected) return;
    RegisterButtonPress();
    // At an end of the menu without a neighbour the press is used up and the selection stays.
    if (to) to->SetSelected(true);
}

bool TouchButton::IsAnySelected() const {
    return std::any_of(buttonSet.begin(), buttonSet.end(), [](const Ref<TouchButton>& each) { return each && each->selected; });
}

void TouchButton::RegisterButtonPress() {
    buttonPressRegistered = true;
    for (const Ref<TouchButton>& each : buttonSet) {
        if (each) each->buttonPressRegistered = true;
    }
}

void TouchButton::OnButtonPress() {
    if (selected) {
        action.Raise();
    } else {
        SetSelected(true);
    }
}

void TouchButton::SetSelected(bool isSelected) {
    // Also ends the recursion: the others are called with false, which never reaches the loop.
    if (selected == isSelected) return;
    selected = isSelected;
    if (selected) {
        for (const Ref<TouchButton>& each : buttonSet) {
            if (each && each != this) each->SetSelected(false);
        }
        HapticsController::PerformHaptic(0.5f);
        AudioManager::PlaySound(selectSound);
        // Remembered at each selection, before the tint, so that deselecting restores the colour
        // the text had last.
        if (selectText) originalColor = selectText->color;
    }
    if (selectText) selectText->SetColor(selected ? SELECT_COLOR : originalColor);
}

REGISTER_COMPONENT(TouchButton, FIELDS(action, collider, selectText, SELECT_COLOR, selectSound, buttonSet, nextButton, previousButton, isFirstButton))
