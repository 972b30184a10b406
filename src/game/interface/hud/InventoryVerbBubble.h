#pragma once

#include "engine/core/Component.h"

class Animator;
class Canvas;
class CanvasRect;
class Image;
class InventoryItemUI;
class Label;

/// A small bubble over the selected slot of the inventory that says what using its item does: "Eat". It keeps inside the screen.
class InventoryVerbBubble : public Component {
    COMPONENT(InventoryVerbBubble, Component)
public:
    Ref<Image> bubble;
    Ref<CanvasRect> bubbleRect;
    Ref<Label> text;
    Ref<Animator> anim;
    float bubblePadding = 40;
    float characterWidth = 20;
    /// Canvas units between it and the screen's sides.
    float screenPadding = 10;
    Ref<Canvas> canvas;
    float canvasScale = 1;
    bool checkCanvasSize = true;
    /// The bubble's height as set in data.
    float originalYDelta = 0;
    /// Likewise that of its letters.
    int originalFontSize = 0;
    bool setOriginalDeltaOnce = true;

    void SetVerbBubble(Ref<InventoryItemUI> aItemUi);
    void Hide();
    Ref<CanvasRect> BubbleRect();
    float GetCanvasScale();
    float GetScreenPadding() { return screenPadding * GetCanvasScale(); }
    /// How much the bubble grows with the player's texts: by one part in `factor` of what they do.
    static float GetBubblePlayerScale(float factor);
    void SetHudScale(float) {}
    void ForceRefresh() {}

private:
    void PositionBubbleInScreen();
};
