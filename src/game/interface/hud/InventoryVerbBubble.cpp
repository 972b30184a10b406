/*
 * Puts a bubble with an item's verb at the chosen slot and sizes it to the text. SetVerbBubble
 * keeps the sizes set in data on its first call and works from them ever after. It measures the
 * text, scales bubble and letters, and only then shifts the bubble back between the screen's
 * sides. Hiding just moves the object far away.
 */
#include "game/interface/hud/InventoryVerbBubble.h"

#include <cmath>

#include "engine/animation/Animator.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasRect.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/data/Register.h"
#include "engine/graphics/Screen.h"
#include "engine/platform/Text.h"
#include "game/dialog/DialogManager.h"
#include "game/interface/hud/InventoryItemUI.h"
#include "game/interface/items/Item.h"

void InventoryVerbBubble::SetVerbBubble(Ref<InventoryItemUI> aItemUi) {
    text->text = DialogManager::GetDialogFromKey(aItemUi->GetItem()->GetItemVerb());
    object->SetPosition(aItemUi->Position());
    if (std::exchange(setOriginalDeltaOnce, false)) {
        originalYDelta = BubbleRect()->Size().y;
        originalFontSize = text->fontSize;
    }
    // The last call left a scaled size here, and TextSize below must measure the unscaled one.
    text->fontSize = originalFontSize;
    const auto letters = static_cast<float>(Text::Characters(text->text).size());
    // Some scripts have wider letters than the usual ones.
    const float width = std::max(characterWidth * letters, text->TextSize().x) + bubblePadding;
    BubbleRect()->SetSize({width * GetBubblePlayerScale(2), originalYDelta * GetBubblePlayerScale(4)});
    text->fontSize = static_cast<int>(std::lround(static_cast<float>(originalFontSize) * GetBubblePlayerScale(4)));
    PositionBubbleInScreen();
    if (anim) anim->CrossFade("Bob");
}

void InventoryVerbBubble::PositionBubbleInScreen() {
    // Undoes the last shift, so that the place is measured without it.
    BubbleRect()->SetAnchored({0, BubbleRect()->Anchored().y});
    const Rect place = BubbleRect()->OnScreen();
    const float padding = GetScreenPadding(), right = static_cast<float>(Screen::Width()) - padding;
    float shift = 0;
    if (place.x < padding) shift = padding - place.x;
    if (place.x + place.width > right) shift -= place.x + place.width - right;
    // The shift is in screen pixels: a padding of 10 and a left edge at -30 make it 40, which at a
    // world scale of 2 moves the anchor by 20.
    BubbleRect()->SetAnchored({shift / object->WorldScale().x, BubbleRect()->Anchored().y});
}

void InventoryVerbBubble::Hide() { object->SetPosition(Vector3(-9999, -9999, 0)); }

Ref<CanvasRect> InventoryVerbBubble::BubbleRect() {
    if (!bubbleRect) bubbleRect = bubble->Get<CanvasRect>();
    return bubbleRect;
}

float InventoryVerbBubble::GetCanvasScale() {
    if (!canvas) canvas = object->GetAbove<Canvas>();
    if (std::exchange(checkCanvasSize, false) && canvas) canvasScale = canvas->ScaleFactor();
    return canvasScale;
}

// With a player scale of 1.5, a factor of 2 gives 1.25 and a factor of 4 gives 1.125.
float InventoryVerbBubble::GetBubblePlayerScale(float factor) { return (DialogManager::GetPlayerScaleFactor() - 1) / factor + 1; }

REGISTER_COMPONENT(InventoryVerbBubble, FIELDS(bubble, text, anim, bubblePadding, characterWidth, screenPadding, canvas))
