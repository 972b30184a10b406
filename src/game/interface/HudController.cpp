/*
 * Slides the inventory in and out and fits the HUD to the screen. Showing and hiding change
 * showInventory, and Frame moves the HUD towards the matching place. Scale, width and offset hang
 * together: a new scale or screen size goes through OnScreenSizeChange, which ends by refreshing
 * the offset. The tutorial for the first item stays up until the inventory is opened.
 */
#include "game/interface/HudController.h"

#include "engine/audio/AudioClip.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/CanvasRect.h"
#include "engine/core/Clock.h"
#include "engine/core/Instantiate.h"
#include "engine/core/StartValues.h"
#include "engine/data/Register.h"
#include "engine/graphics/Screen.h"
#include "game/core/AudioManager.h"
#include "game/core/GameController.h"
#include "game/core/HapticsController.h"
#include "game/dialog/DialogManager.h"
#include "game/interface/InventoryUI.h"
#include "game/interface/TextTutorial.h"
#include "game/save/AnalyticsSystem.h"
#include "game/save/SaveManager.h"

static const StartValues startValues(HudController::isUiHidden, HudController::currentHudScale);

void HudController::FirstFrame() {
    rectTransform = Get<CanvasRect>();
    inventoryRect = inventory->Get<CanvasRect>();
    statsRect = object->Child("Stats")->Get<CanvasRect>();
    // Read before anything moves the HUD, as Frame returns to this place whenever the inventory is
    // closed.
    closedPlace = rectTransform->Anchored();
    firstItemInInventory = SaveManager::IsFirstInventoryItem();
    // Needs the rects found above, since it goes on to set the width and the offset of the stats.
    SetPlayerHudScale(SaveManager::GetPlayerHudScaling());
    Screen::Changed().Add(this, &HudController::OnScreenSizeChange);
}

void HudController::Frame() {
    Vector2 place = closedPlace;
    // The HUD's own scale enlarges the inventory, so the way is scaled too: a height of 100, an
    // offset of -20 and a scale of 2 give -240.
    if (showInventory) place.y = (safeYOffset - inventoryRect->Size().y) * currentHudScale;
    // Each frame covers a share of the way that is left, so the slide slows down towards its end.
    // The cap at 1 keeps a long frame from overshooting.
    const float part = std::min(1.0f, Clock::FrameTime() * inventoryShowSpeed);
    rectTransform->SetAnchored(rectTransform->Anchored() + (place - rectTransform->Anchored()) * part);
}

void HudController::ShowUi(bool enable) {
    isUiHidden = !enable;
    // Only the alpha changes here; isUiHidden is what keeps the inventory from being opened
    // meanwhile.
    Get<CanvasGroup>()->alpha = enable ? 1 : 0;
}

bool HudController::CanShowInventory() const {
    return !showInventory && !inventory->IsEmpty() && !DialogManager::IsDialogRunning() && GameController::PlayerControlEnabled() && !isUiHidden &&
           isInventoryEnabled && !GameController::IsPlayerHoldingItem();
}

void HudController::ShowInventory() {
    if (!CanShowInventory()) return;
    showInventory = true;
    inventory->Open();
    AudioManager::PlaySound(inventoryShowSound, 1);
    // The tutorial counts as completed only if it is up when the inventory opens. A refused
    // opening returns earlier and leaves it up.
    if (openInventoryTutorialInstance) {
        HideInventoryTutorial();
        SaveManager::SetFirstInventoryItem();
        AnalyticsSystem::LogCustomEvent("INVENTORY_TUTORIAL_COMPLETED");
    }
    HapticsController::PerformHaptic(0.5f);
}

void HudController::HideInventory() {
    showInventory = false;
    inventory->Close();
}

void HudController::ToggleInventory() { showInventory ? HideInventory() : ShowInventory(); }

void HudController::EnableInventory(bool enable) {
    isInventoryEnabled = enable;
    // Closes an inventory that is open now, as CanShowInventory only prevents the next opening.
    if (!enable) HideInventory();
}

void HudController::ShowInventoryTutorial() {
    if (!firstItemInInventory || !openInventoryTutorial) return;
    // Later calls on this HUD then show no second tutorial, even if the inventory was never
    // opened.
    firstItemInInventory = false;
    openInventoryTutorialInstance = Instantiate(openInventoryTutorial);
}

void HudController::HideInventoryTutorial() {
    if (openInventoryTutorialInstance) openInventoryTutorialInstance->FadeOut();
    // Forgotten while it still fades, so the next opening doesn't log the tutorial as completed
    // again.
    openInventoryTutorialInstance = nullptr;
}

bool HudController::IsSelectedItemUsable() const { return showInventory && inventory->IsSelectedItemUsable(); }

void HudController::ProcessTouch(const OnscreenInput& aTouch) {
    if (showInventory) inventory->ProcessTouch(aTouch);
}

float HudController::GetSafeYOffset() {
    const Screen::Orientation orientation = SaveManager::GetScreenOrientation();
    // The saved orientation decides this, and any but the two portrait ones gets no offset.
    if (orientation != Screen::Orientation::Portrait && orientation != Screen::Orientation::PortraitUpsideDown) return 0;
    // With a height of 2000 and a safe area at y 60 that is 1840 high, 60 - 160 is -100, which
    // gives -50. The result is never above 0.
    const Rect safe = Screen::SafeArea();
    // Half of what is cut off at the top.
    return std::min(0.0f, (safe.y - (static_cast<float>(Screen::Height()) - safe.height)) / 2);
}

float HudController::GetYOffset() { return SaveManager::GetPlayerHudOffset(GetSafeYOffset()); }

void HudController::RefreshHudOffset() {
    // Kept for Frame too, so that the open inventory and the stats use the same offset.
    safeYOffset = GetYOffset();
    statsRect->SetAnchored({0, safeYOffset});
}

void HudController::SetPlayerHudScale(float aScale) {
    currentHudScale = aScale;
    OnScreenSizeChange();
}

void HudController::OnScreenSizeChange() {
    object->SetScale({currentHudScale, currentHudScale, 1});
    // Dividing by the HUD's scale makes up for the scaling above: 1200 pixels at a canvas scale of
    // 2 and a HUD scale of 1.5 give 400, which shows as 600, the canvas's full width. The scale
    // must not be 0.
    rectTransform->SetWidth(static_cast<float>(Screen::Width()) / GameController::GetCanvasScale() / currentHudScale);
    RefreshHudOffset();
}

REGISTER_COMPONENT(HudController, FIELDS(inventoryShowSpeed, inventory, inventoryShowSound, openInventoryTutorial))
