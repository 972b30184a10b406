// The way to the HUD, the settings and the input, for rules that know none of them.
#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasRect.h"
#include "engine/core/Instantiate.h"
#include "engine/graphics/Screen.h"
#include "engine/input/Input.h"
#include "engine/input/PlayerInput.h"
#include "engine/platform/Text.h"
#include "game/core/input/HapticsController.h"
#include "game/core/input/PlayerInputController.h"
#include "game/core/input/TouchController.h"
#include "game/core/input/VirtualInput.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/GameSystem.h"
#include "game/core/tools/GameTools.h"
#include "game/dialog/ButtonNames.h"
#include "game/interface/hud/HudController.h"
#include "game/interface/screens/PauseController.h"
#include "game/interface/settings/SettingsUiController.h"

// ---- The HUD. ----

void GameController::ShowInventory() {
    if (hudController) hudController->ShowInventory();
}

void GameController::HideInvetory() {
    if (hudController) hudController->HideInventory();
}

void GameController::ToggleInventory() {
    if (hudController) hudController->ToggleInventory();
}

// Without a HUD the inventory counts as closed and no item as usable, so callers needn't check for
// one.
bool GameController::IsInventoryOpen() { return hudController && hudController->showInventory; }
bool GameController::IsSelectedItemUsable() { return hudController && hudController->IsSelectedItemUsable(); }

void GameController::ProcessHudTouch(const OnscreenInput& aTouch) {
    if (hudController) hudController->ProcessTouch(aTouch);
}

void GameController::ShowUi(bool enable, Component* who) {
    if (gameController) gameController->SystemShowUi(enable, who);
}

void GameController::SystemShowUi(bool enable, Component* who) {
    if (hudController) hudController->ShowUi(enable, who);
}

void GameController::EnableInventory(bool enable) {
    if (gameController && hudController) hudController->EnableInventory(enable);
}

void GameController::SetEnableHudTouch(bool enable) {
    if (gameController) gameController->SystemSetEnableHudTouch(enable);
}

// Switching touch off also closes the inventory. Switching it on again doesn't reopen it.
void GameController::SystemSetEnableHudTouch(bool enable) {
    if (touchController) touchController->SetEnableHudTouch(enable);
    if (!enable) HideInvetory();
}

void GameController::RefreshHudOffset() {
    if (hudController) hudController->RefreshHudOffset();
}

void GameController::SetPlayerHudScale(float aScale) {
    if (hudController) hudController->SetPlayerHudScale(aScale);
}

void GameController::InstantiateSilhouetteOn(Ref<Object> anObject) {
    if (silhouettePrefab) Instantiate(silhouettePrefab, anObject->Position(), {}, anObject);
}

void GameController::ShowLoadingIndicator() {
    if (loadingIndicator) Instantiate(loadingIndicator);
}

// Falls back on the controller's own object when the scene names no parent. It reads
// gameController unchecked, so both callers leave early when there is none.
static Ref<Object> TemporaryHouse() {
    return GameController::temporaryHouseParent ? GameController::temporaryHouseParent : GameController::gameController->object;
}

void GameController::TemporarilyHouse(Ref<Object> anObject) {
    if (!gameController) return;
    anObject->SetParent(TemporaryHouse());
    gameController->tempHousedObjects.push_back(anObject);
}

// Clears the list in one pass. What is still active stays for a later call, and what is inactive
// but still under the temporary parent is destroyed. The parent is worked out anew for each entry,
// so changing temporaryHouseParent in between turns the objects housed earlier into moved ones,
// which are then left alone.
void GameController::CleanUpTempObjects() {
    if (!gameController) return;
    std::erase_if(gameController->tempHousedObjects, [](const Ref<Object>& each) {
        // An object that has been moved elsewhere is no longer temporary: it is only taken off the list.
        if (!each || each->Parent() != TemporaryHouse()) return true;
        if (each->IsActive()) return false;
        each->Destroy();
        return true;
    });
}

// ---- Settings. ----

void GameController::OpenSettings(bool open) {
    // Open settings stop time, and the way out of the scene needs it.
    if (open && IsLeaving()) return;
    // Settings can be opened over the pause screen or straight from the game. Over a pause,
    // closing them must leave the UI action map on and hand the selection back to the pause
    // screen, and play time is left alone here.
    const bool isPaused = PauseController::isPaused;
    settingsOpen = open;
    HapticsController::CancelHaptics();
    // The settings screen finishes its work while its object is still active, before
    // SetActive(false).
    if (!open && settingsUiController) settingsUiController->PreCloseProcess();
    settingsObject->SetActive(open);
    SetUiActionMap(isPaused || open);
    if (open) {
        settingsHold.Hold();
    } else {
        settingsHold.Release();
    }

    if (isPaused) {
        if (!open) PauseController::SelectFirst();
    } else if (open) {
        // Straight from the game, the seconds played so far are saved on opening, and counting
        // starts afresh on closing. The time spent in the settings is therefore dropped.
        GameSystem::SavePlaytimeInSeconds();
    } else {
        GameSystem::StartPlaytime();
    }
}

// Switching on takes effect at once, switching off only after StopRebinding has waited. A wait
// still under way is stopped first, or it would clear the flag of a rebinding that has just begun.
// Without a controller nothing can run the wait, so the flag is set directly.
void GameController::SetRebinding(bool enable) {
    rebindingEnd.Stop();
    if (enable || !gameController) {
        rebinding = enable;
    } else {
        rebindingEnd = gameController->StopRebinding();
    }
}

Routine GameController::StopRebinding() {
    // The key just chosen would act otherwise.
    co_await EndOfFrame();
    // The flag falls after the second frame end, so code that asks for it still sees a rebinding
    // during the whole frame after the choice.
    co_await EndOfFrame();
    rebinding = false;
}

// ---- The screen. ----

void GameController::HandleScreenOrientationLogic() {
    OnWindowResize();
    onScreenReorient.Raise();
}

void GameController::OnWindowResize() {
    if (gameController) gameController->SystemOnWindowResize();
}

Routine GameController::SystemOnWindowResize() {
    // The HUD is told of the new size only after three frame ends and a further quarter of a
    // second.
    for (int i = 0; i < 3; ++i) co_await EndOfFrame();
    co_await Seconds(0.25f);
    if (hudController) hudController->OnScreenSizeChange();
    // On mobile the event is left to HandleScreenOrientationLogic, which raises it at once, before
    // this wait is over.
    if (!GameTools::IsMobile()) onScreenReorient.Raise();
}

// Looks the canvas up when first needed and keeps it. If there is none, the last known scale is
// returned instead.
float GameController::GetCanvasScale() {
    if (!uiCanvas && uiObject) uiCanvas = uiObject->Get<Canvas>();
    if (uiCanvas) canvasScale = uiCanvas->ScaleFactor();
    return canvasScale;
}

// Turns the height of the HUD from pixels into world units, by way of its share of the screen.
// With an offset of 30, a canvas scale of 2 and a HUD scale of 1 it is (30 + 20) * 2 = 100 pixels.
// On a screen 1000 pixels high that is 0.1 of the world height. An open panel that brings it to
// 600 pixels would give 0.6, which is cut to 0.4.
float GameController::GetRealHudOffset() {
    float height = (std::abs(HudController::GetYOffset()) + 20) * GetCanvasScale() * HudController::currentHudScale;
    // What the player is told about an item mustn't lie behind the open panel. However much he owns, some room is left.
    if (IsInventoryOpen()) height += hudController->inventoryRect->OnScreen().height;
    return GetRealWorldScreenHeight() * std::min(height / static_cast<float>(Screen::Height()), 0.4f);
}

// ---- Input. ----

void GameController::EndCurrentJoystickMovement() {
    if (touchController) touchController->StopJoystick();
    if (playerControl) playerControl->StopCurrentMovementInput();
}

// A movement under way is ended as well, since with touch switched off its release might not be
// noticed.
void GameController::SetTouchControlEnabled(bool enable) {
    if (touchController) touchController->touchEnabled = enable;
    if (!enable) EndCurrentJoystickMovement();
}

void GameController::SetUiActionMap(bool enable) {
    if (playerInputController) playerInputController->SetUiActionMap(enable);
}

Vector2 GameController::GetJoystickVector() {
    // Touch and controller add up, but 0.7 and 0.6 still give 1. Each axis is clamped on its own,
    // so a full diagonal can be longer than 1.
    const auto sum = [](const char* touch, const char* controller) {
        return std::clamp(VirtualInput::GetAxis(touch) + VirtualInput::GetAxis(controller), -1.0f, 1.0f);
    };
    return {sum("Horizontal", "ControllerHorizontal"), sum("Vertical", "ControllerVertical")};
}

std::string GameController::GetCurrentControlScheme() { return playerInput ? Input::CurrentScheme() : ""; }

std::string GameController::GetButtonString(InputActionText anAction) {
    // Indexed by the value of InputActionText, so the order here must follow that enum, and a new
    // entry there needs a name here.
    static const char* const names[] = {"Move", "Action", "Roll", "UiForward", "UiBackward"};
    if (!playerInput) return "";
    return Text::Trim(playerInput->actions->DisplayName(names[static_cast<int>(anAction)], Input::CurrentScheme()));
}

namespace {
// Several bindings come in one string, parted by '|': "E | Enter" gives "E". Without a '|' the
// search yields npos, and substr then takes the whole string.
std::string FirstButton(GameController::InputActionText anAction) {
    const std::string all = GameController::GetButtonString(anAction);
    return Text::Trim(all.substr(0, all.find('|')));
}
}

std::string GameController::GetButtonStringSingle(InputActionText anAction) { return ButtonName(GetButtonStringSingleEn(anAction)); }

// The name before ButtonName has worked on it, for callers that need to compare or look it up.
// Only in the Gamepad scheme does it pass through MakersName.
std::string GameController::GetButtonStringSingleEn(InputActionText anAction) {
    const std::string name = FirstButton(anAction);
    return Input::CurrentScheme() == "Gamepad" ? MakersName(name) : name;
}
