#pragma once

#include "engine/core/Component.h"

class Animator;
class Canvas;
class CanvasRect;
class Image;
class InventoryItemUI;
class Label;

/// Names what using the selected item does. It hangs over the item's slot and keeps inside the screen.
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
    /// The height it was authored with.
    float originalYDelta = 0;
    bool setOriginalDeltaOnce = true;

    void SetVerbBubble(Ref<InventoryItemUI> aItemUi);
    void Hide();
    Ref<CanvasRect> BubbleRect();
    float GetCanvasScale();
    float GetScreenPadding() { return screenPadding * GetCanvasScale(); }
    /// It grows with the player's texts, by one part in `factor` of what they do.
    static float GetBubblePlayerScale(float factor);
    void SetHudScale(float) {}
    void ForceRefresh() {}

private:
    void PositionBubbleInScreen();
};
