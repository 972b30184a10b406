/*
 * Moves, scales and hides the HUD, and opens and closes the inventory that belongs to it. Input,
 * touch and other code change a few flags, above all showInventory and isUiHidden, and Frame
 * brings the picture in line with them. The whole panel slides down to reveal the inventory, so
 * its size, scale and offset have to agree; ResizeHud sets them together. Created must have found
 * the rects and the canvas group before the other methods are used.
 */
#include "game/interface/hud/HudController.h"

#include <cmath>

#include "engine/audio/AudioClip.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/CanvasRect.h"
#include "engine/core/Clock.h"
#include "engine/core/Instantiate.h"
#include "engine/core/Layers.h"
#include "engine/core/StartValues.h"
#include "engine/data/Register.h"
#include "engine/graphics/Screen.h"
#include "engine/physics/CircleCollider.h"
#include "game/core/input/HapticsController.h"
#include "game/core/input/VirtualInput.h"
#include "game/core/player/Player.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/PlayerGear.h"
#include "game/core/scene/SceneEvents.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/OptionBubbleItem.h"
#include "game/dialog/TextBubble.h"
#include "game/interface/hud/HealthBar.h"
#include "game/interface/hud/InventoryUI.h"
#include "game/interface/hud/InventoryUICloseTrigger.h"
#include "game/interface/hud/InventoryVerbBubble.h"
#include "game/interface/hud/MoneyCount.h"
#include "game/interface/hud/TextTutorial.h"
#include "game/save/AnalyticsSystem.h"
#include "game/save/SaveManager.h"

// Scenes may hide it before its first frame.
void HudController::Created() {
    rectTransform = Get<CanvasRect>();
    uiCanvasGroup = Get<CanvasGroup>();
    inventoryRect = inventory->Get<CanvasRect>();
    statsRect = object->Child("Stats")->Get<CanvasRect>();
}

void HudController::FirstFrame() {
    // Read before the saved scale is applied. ResizeHud reads startX again, but startY is taken
    // only here.
    startX = rectTransform->Anchored().x;
    startY = rectTransform->Anchored().y;
    RefreshHudOffset();
    firstItemInInventory = SaveManager::IsFirstInventoryItem();
    SetPlayerHudScale(SaveManager::GetPlayerHudScaling());
    Screen::Changed().Add(this, &HudController::OnScreenSizeChange);
    // A dead player has no use for the inventory.
    SceneEvents::playerKilledEvent.Add(this, &HudController::HideInventory);
}

void HudController::Frame() {
    // Whoever is held by a scene would wipe out its words, and never be let go. And while a question is open, the keys choose an answer.
    const bool isAsked = static_cast<bool>(std::dynamic_pointer_cast<OptionBubbleItem>(DialogManager::currentItem));
    // Closing comes before SlidePanel, so the panel already starts back in this frame.
    if (showInventory && (isAsked || !ScenePlayer::PlayerControlEnabled())) HideInventory();
    SlidePanel();
    FitStats();
    MakeRoomForWords();
    OpenByController();
}

// Large hearts, many of them and much money may be more than a narrow screen has room for.
void HudController::FitStats() {
    const Ref<MoneyCount> money = GameController::moneyCount;
    if (!money) return;
    // Hidden money takes no width, but its place still counts, since it lies behind the last
    // heart.
    const float end = money->Get<CanvasRect>()->Anchored().x + (money->hiding ? 0 : money->GetWidth());
    const float room = std::min(1.0f, rectTransform->Size().x / end);
    // Whole pixels stay sharp.
    const float pixels = GameController::GetCanvasScale() * currentHudScale;
    // At 3 pixels a unit and room for 0.8 of the width, 2.4 is rounded down to 2, which gives a
    // scale of 2/3. It never goes below one pixel a unit, even if the row is then still too wide.
    const float fitting = room < 1 ? std::max(1.0f, std::floor(pixels * room)) / pixels : 1;
    statsRect->object->SetScale({fitting, fitting, 1});
}

// Hearts and money fade while a speech bubble lies over them, so that it can be read.
void HudController::MakeRoomForWords() {
    // While the HUD is hidden OnScreen gives an empty rectangle.
    const bool areCovered = TextBubble::AreWordsAt(OnScreen());
    float& alpha = statsRect->Get<CanvasGroup>()->alpha;
    // At 60 frames a second the alpha covers about 13 percent of the remaining way each frame. The
    // clamp keeps a frame longer than an eighth of a second from overshooting.
    alpha = Blend(alpha, areCovered ? 0.0f : 1.0f, Clamp01(8 * Clock::FrameTime()));
}

Rect HudController::OnScreen() const {
    const Ref<HealthBar> bar = GameController::healthBar;
    const Ref<MoneyCount> money = GameController::moneyCount;
    // An empty bar has no first heart to measure from, so this must come before front().
    if (isUiHidden || !bar || bar->hearts.empty() || !money) return {};
    const Rect first = bar->hearts.front()->Get<CanvasRect>()->OnScreen();
    const Rect end = money->Get<CanvasRect>()->OnScreen();
    // Reaches from the left edge of the first heart to the right edge of the money, with the
    // height of one heart.
    return {first.x, first.y, end.x + (money->hiding ? 0 : end.width) - first.x, first.height};
}

Rect HudController::BagOnScreen() const {
    if (!showInventory) return {};
    Rect bag = inventoryRect->OnScreen();
    // What using an item does is told below its slot.
    const Rect verb = inventory->verbBubble ? inventory->verbBubble->BubbleRect()->OnScreen() : bag;
    // Only the bubble's x is tested, at the height of the bag's lower edge, so a bubble off to the
    // side adds nothing. If the bag begins at 100 and the bubble at 80, it hangs 20 lower. Without
    // a bubble the bag is compared with itself, which gives 0.
    const float hanging = bag.Contains({verb.Center().x, bag.y}) ? std::max(0.0f, bag.y - verb.y) : 0;
    return {bag.x, bag.y - hanging, bag.width, bag.height + hanging};
}

void HudController::SlidePanel() {
    Vector3 place(startX, startY);
    // Negative y is down, as the panel is anchored to the top edge. An inventory 40 high at scale
    // 1, with no offset and a HUD scale of 2, moves the panel to -80. The HUD's scale has to be
    // multiplied in because the anchored place lies outside the object's own scaling.
    if (showInventory) place.y = (safeYOffset - inventoryRect->Size().y * inventoryRect->object->Scale().y) * currentHudScale;
    // Approaches the place by a share of the remaining way, so opening and closing can turn round
    // at any point.
    rectTransform->SetAnchored(SphericalBlend(Vector3(rectTransform->Anchored()), place, Clamp01(Clock::FrameTime() * inventoryShowSpeed)));
}

void HudController::OpenByController() {
    // False once the inventory is open, so these buttons then do nothing here.
    if (!CanShowInventory()) return;
    if (VirtualInput::GetButtonDown("ControllerSelectForward")) {
        ShowInventory();
        inventory->ControllerSelectFirstItem();
    } else if (VirtualInput::GetButtonDown("ControllerSelectBack")) {
        ShowInventory();
        inventory->ControllerSelectLastItem();
    }
}

// Hiding is a claim and showing withdraws it, so one caller's showing doesn't undo another's
// hiding. The claims call ShowOrHide.
void HudController::ShowUi(bool enable, Component* who) { hiders.Set(who, !enable); }

void HudController::ShowOrHide() {
    // The flag is kept besides the alpha because CanShowInventory, OnScreen and the tutorial ask
    // for it.
    isUiHidden = hiders;
    uiCanvasGroup->alpha = isUiHidden ? 0 : 1;
}

bool HudController::CanShowInventory() const {
    return !showInventory && !inventory->IsEmpty() && !DialogManager::IsDialogRunning() && ScenePlayer::PlayerControlEnabled() && !isUiHidden &&
           isInventoryEnabled && !PlayerGear::IsPlayerHoldingItem();
}

void HudController::ShowInventory() {
    // Asked again here because ToggleInventory and other callers come without having checked.
    if (!CanShowInventory()) return;
    showInventory = true;
    inventory->Open();
    SpawnInventoryCloseTrigger();
    AudioManager::PlaySound(inventoryShowSound, 1);
    // Only opening the inventory while the hint is up counts as having followed it.
    if (openInventoryTutorialInstance) {
        HideInventoryTutorial();
        SaveManager::SetFirstInventoryItem();
        AnalyticsSystem::LogCustomEvent("INVENTORY_TUTORIAL_COMPLETED");
    }
    HapticsController::PerformHaptic(0.5f);
}

void HudController::SpawnInventoryCloseTrigger() {
    // Leaves no more than one trigger, the one around the place of the latest opening.
    if (inventoryCloseObject) inventoryCloseObject->Destroy();
    inventoryCloseObject = Object::Make("InventoryCloseTrigger");
    inventoryCloseObject->SetPosition(ScenePlayer::player->Position());
    // This layer meets the player on every floor.
    inventoryCloseObject->SetLayer(Layers::Find("Area"));
    const Ref<CircleCollider> area = inventoryCloseObject->Add<CircleCollider>();
    area->isTrigger = true;
    area->radius = inventoryCloseDistance;
    inventoryCloseObject->Add<InventoryUICloseTrigger>()->Init(this);
}

// Also runs while the inventory is closed, as when the player dies, so Close may come without an
// Open before it.
void HudController::HideInventory() {
    showInventory = false;
    if (inventoryCloseObject) inventoryCloseObject->Destroy();
    inventory->Close();
}

void HudController::ToggleInventory() { showInventory ? HideInventory() : ShowInventory(); }

void HudController::EnableInventory(bool enable) {
    isInventoryEnabled = enable;
    if (!enable) HideInventory();
}

void HudController::ShowInventoryTutorial() {
    // While the HUD is hidden the inventory can't be opened, so the hint waits.
    if (!firstItemInInventory || !openInventoryTutorial || isUiHidden) return;
    // Stops a second hint in this scene. The save is left unmarked, so the next HUD can show the
    // hint again if it wasn't followed.
    firstItemInInventory = false;
    openInventoryTutorialInstance = Instantiate(openInventoryTutorial);
}

void HudController::HideInventoryTutorial() {
    // The instance is dropped below without waiting for the fade to end.
    if (openInventoryTutorialInstance) openInventoryTutorialInstance->FadeOut();
    openInventoryTutorialInstance = nullptr;
}

bool HudController::IsSelectedItemUsable() const { return showInventory && inventory->IsSelectedItemUsable(); }

void HudController::ProcessTouch(const OnscreenInput& aTouch) {
    if (showInventory) inventory->ProcessTouch(aTouch);
}

float HudController::GetSafeYOffset() {
    // In any other orientation nothing is kept free at the top.
    const Screen::Orientation orientation = SaveManager::GetScreenOrientation();
    if (orientation != Screen::Orientation::Portrait && orientation != Screen::Orientation::PortraitUpsideDown) return 0;
    const Rect safe = Screen::SafeArea();
    // Half of what is cut off at the top.
    return std::min(0.0f, (safe.y - (static_cast<float>(Screen::Height()) - safe.height)) / 2);
}

float HudController::GetYOffset() { return SaveManager::GetPlayerHudOffset(GetSafeYOffset()); }

void HudController::RefreshHudOffset() {
    safeYOffset = GetYOffset();
    OffsetStats(safeYOffset);
}

void HudController::OffsetStats(float offset) { statsRect->SetAnchored({0, offset}); }

// The scale is static and outlives this HUD, while the layout made from it has to be redone for
// each one.
void HudController::SetPlayerHudScale(float aScale) {
    currentHudScale = aScale;
    ResizeHud();
}

// Run for a new scale and for a new screen size, since the width depends on both.
void HudController::ResizeHud() {
    object->SetScale({currentHudScale, currentHudScale, 1});
    rectTransform->SetAnchors({{0.5f, 1}, {0.5f, 1}});
    rectTransform->SetPivot({0.5f, 0.5f});
    // Divided by the HUD's scale because the object is enlarged by it again: 1080 pixels at a
    // canvas scale of 3 and a HUD scale of 2 give 180 units, which fill the screen once doubled.
    rectTransform->SetWidth(static_cast<float>(Screen::Width()) / GameController::GetCanvasScale() / currentHudScale);
    // Taken after the anchors, pivot and width are set, so that SlidePanel aims at the place that
    // goes with them.
    startX = rectTransform->Anchored().x;
    RefreshHudOffset();
    // Comes last, when the panel has its new width.
    inventory->RespaceInventory();
}

REGISTER_COMPONENT(HudController, FIELDS(inventoryShowSpeed, inventory, inventoryCloseDistance, inventoryShowSound, openInventoryTutorial))
