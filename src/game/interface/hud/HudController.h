#pragma once

#include "engine/core/Component.h"
#include "engine/core/StartValues.h"
#include "engine/maths/Rect.h"
#include "game/core/entities/Claims.h"

class AudioClip;
class CanvasGroup;
class CanvasRect;
class InventoryUI;
class OnscreenInput;
class TextTutorial;

/// The HUD at the top of the picture: hearts, money, and the inventory that slides down above them.
class HudController : public Component {
    COMPONENT(HudController, Component)
public:
    static inline SceneValue<bool> isUiHidden{false};
    /// A setting of the player's.
    static inline RunValue<float> currentHudScale{1};

    float inventoryShowSpeed = 5;
    Ref<InventoryUI> inventory;
    Ref<CanvasRect> inventoryRect;
    /// Hearts and money.
    Ref<CanvasRect> statsRect;
    /// The inventory is open.
    bool showInventory = false;
    Ref<CanvasRect> rectTransform;
    /// Where the HUD lies while the inventory is closed.
    float startX = 0;
    float startY = 0;
    float safeYOffset = 0;
    /// The inventory closes when the player is further than this from where he opened it.
    float inventoryCloseDistance = 1;
    Ref<Object> inventoryCloseObject;
    Ref<AudioClip> inventoryShowSound;
    /// Tells how the inventory opens.
    Ref<TextTutorial> openInventoryTutorial;
    Ref<TextTutorial> openInventoryTutorialInstance;
    /// The hint hasn't been followed yet.
    bool firstItemInInventory = false;
    Ref<CanvasGroup> uiCanvasGroup;
    bool isInventoryEnabled = true;

    /// `who` hides the HUD, or doesn't any more. It shows while nobody hides it: see Claims.
    void ShowUi(bool enable, Component* who = nullptr);
    static bool IsUiHidden() { return isUiHidden; }

    bool CanShowInventory() const;
    void ShowInventory();
    void HideInventory();
    void ToggleInventory();
    bool IsShowInventory() const { return showInventory; }
    void EnableInventory(bool enable);
    void SpawnInventoryCloseTrigger();
    /// Shows the hint once in a scene, until the player has followed it.
    void ShowInventoryTutorial();
    void HideInventoryTutorial();
    bool IsSelectedItemUsable() const;
    void ProcessTouch(const OnscreenInput& aTouch);

    /// How far the hearts are moved from the top edge, in canvas units: the player's choice, or what a notch takes.
    static float GetYOffset();
    static float GetSafeYOffset();
    void RefreshHudOffset();
    void OffsetStats(float offset);
    Ref<CanvasRect> GetStatsRect() const { return statsRect; }
    /// The hearts and the money. Empty while they aren't shown.
    Rect OnScreen() const;
    /// The open inventory, or empty.
    Rect BagOnScreen() const;
    void SetPlayerHudScale(float aScale);
    static float GetPlayerHudScale() { return currentHudScale; }
    void ResizeHud();
    void OnScreenSizeChange() { ResizeHud(); }

    void Created() override;
    void FirstFrame() override;
    void Frame() override;

private:
    Claims hiders{[this] { ShowOrHide(); }};
    void ShowOrHide();
    void SlidePanel();
    void FitStats();
    void MakeRoomForWords();
    void OpenByController();
};
