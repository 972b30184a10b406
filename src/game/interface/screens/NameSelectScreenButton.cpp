/*
 * Turns a touch or a button press on one key into a call to the name screen. Created registers
 * ProcessTouch for touches, and FirstFrame fetches the collider that ProcessTouch tests. A touch
 * that hits goes through OnButtonPress like any other press, so the checks there hold for both
 * ways in.
 */
#include "game/interface/screens/NameSelectScreenButton.h"

#include "engine/data/Register.h"
#include "engine/graphics/Camera.h"
#include "engine/physics/Collider.h"
#include "game/core/input/OnscreenInput.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/SceneCamera.h"
#include "game/dialog/SpriteText.h"
#include "game/interface/screens/NameSelectScreen.h"

void NameSelectScreenButton::Created() { GameController::RegisterTouchButton({this, &NameSelectScreenButton::ProcessTouch}); }

void NameSelectScreenButton::FirstFrame() {
    collider = Get<Collider>();
    // A screen assigned beforehand is kept; otherwise the nearest search upwards from this object
    // supplies it.
    if (!nameSelectScreen) nameSelectScreen = object->GetAbove<NameSelectScreen>();
    const Ref<SpriteText> text = object->GetBelow<SpriteText>();
    if (function == Function::AddChar && text) text->SetText(character);
}

void NameSelectScreenButton::SetInteractable(bool enable) {
    if (interactable == enable) return;
    interactable = enable;
    if (const Ref<SpriteText> text = object->GetBelow<SpriteText>(true)) text->SetColor(text->color.WithAlpha(enable ? 1 : 0.3f));
}

void NameSelectScreenButton::OnButtonPress() {
    if (interactable && object->IsActiveInScene()) nameSelectScreen->OnButtonPress(function, character);
}

void NameSelectScreenButton::ProcessTouch(const OnscreenInput& aTouch) {
    // Touches are registered for in Created, before FirstFrame has set the collider, so one that
    // comes early is dropped here.
    if (!collider || !object->IsActiveInScene()) return;
    Vector3 origin, direction;
    SceneCamera::mainCamera->ScreenToRay(aTouch.GetPosition(), origin, direction);
    // Only the starting point of the ray is tested against the bounds; its direction isn't used.
    if (collider->Bounds().Contains(origin)) OnButtonPress();
}

REGISTER_COMPONENT(NameSelectScreenButton, FIELDS(nameSelectScreen, function, character, interactable))
