// Operations that others are about to write. A real one takes the place of its stand-in here by itself.
#include "engine/canvas/Canvas.h"
#include "engine/core/Scenes.h"
#include "game/core/GameController.h"
#include "game/core/PlayerControl.h"
#include "game/core/PlayerInputController.h"
#include "game/interface/HudController.h"

// A weak definition gives way to an ordinary one of the same function when the program is linked,
// where two ordinary ones would clash.
#define STAND_IN __attribute__((weak))

// Without a HUD, no item counts as usable.
STAND_IN bool GameController::IsSelectedItemUsable() { return hudController && hudController->IsSelectedItemUsable(); }
STAND_IN void GameController::ToggleInventory() { hudController->ToggleInventory(); }
STAND_IN void GameController::HideInvetory() { hudController->HideInventory(); }
STAND_IN void GameController::ProcessHudTouch(const OnscreenInput& aTouch) { hudController->ProcessTouch(aTouch); }
// A scale of 1 leaves sizes as they are while there is no canvas.
STAND_IN float GameController::GetCanvasScale() { return uiCanvas ? uiCanvas->ScaleFactor() : 1; }
STAND_IN void GameController::SetUiActionMap(bool enable) {
    if (playerInputController) playerInputController->SetUiActionMap(enable);
}
STAND_IN bool GameController::PlayerControlEnabled() { return playerControl->PlayerControlEnabled(); }
STAND_IN bool GameController::IsPlayerHoldingItem() { return playerControl->IsHoldingItem(); }
STAND_IN Ref<NameSelectScreen> GameController::GetNameSelectScreen() { return nullptr; }
// CameraShake reads this flag and holds its shake while it is set.
STAND_IN void GameController::OpenSettings(bool open) { settingsOpen = open; }
// ToCome.cpp has a weak definition with the same body. The linker keeps one of the two, so a
// change to one belongs in both.
STAND_IN void GameController::QuitToTitle() { LoadScene(Scenes::Names().front()); }
