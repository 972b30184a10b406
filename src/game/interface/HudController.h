#pragma once

#include "engine/core/Component.h"

class AudioClip;
class CanvasRect;
class InventoryUI;
class OnscreenInput;
class TextTutorial;

/// What lies over the top of the picture while playing: hearts, money, and the inventory that slides down behind them.
class HudController : public Component {
    COMPONENT(HudController, Component)
public:
    static inline bool isUiHidden = false;
    /// A setting of the player's.
    static inline float currentHudScale = 1;

    float inventoryShowSpeed = 5;
    Ref<InventoryUI> inventory;
    Ref<AudioClip> inventoryShowSound;
    /// The panel is open.
    bool showInventory = false;
    bool isInventoryEnabled = true;
    /// Tells how the inventory opens.
    Ref<TextTutorial> openInventoryTutorial;
    Ref<TextTutorial> openInventoryTutorialInstance;
    /// It hasn't been shown yet.
    bool firstItemInInventory = false;

    void ShowUi(bool enable);
    /// Where there is no HUD: the next one is shown or hidden.
    static void TitleScreenShowUi(bool enable) { isUiHidden = !enable; }
    static bool IsUiHidden() { return isUiHidden; }

    bool CanShowInventory() const;
    void ShowInventory();
    void HideInventory();
    void ToggleInventory();
    void EnableInventory(bool enable);
    /// Once in a scene, until the player has followed it.
    void ShowInventoryTutorial();
    void HideInventoryTutorial();
    bool IsSelectedItemUsable() const;
    void ProcessTouch(const OnscreenInput& aTouch);

    /// How far the HUD is moved from the top edge, in canvas units: the player's choice, or what a notch takes.
    static float GetYOffset();
    static float GetSafeYOffset();
    void RefreshHudOffset();
    void SetPlayerHudScale(float aScale);
    void OnScreenSizeChange();

    void FirstFrame() override;
    void Frame() override;

private:
    Ref<CanvasRect> rectTransform;
    Ref<CanvasRect> inventoryRect;
    Ref<CanvasRect> statsRect;
    Vector2 closedPlace;
    float safeYOffset = 0;
};
