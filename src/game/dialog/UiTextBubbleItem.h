#pragma once

#include "game/dialog/TextBubbleItem.h"

/// A line on the interface's canvas, or over a scene that is seen in perspective.
class UiTextBubbleItem : public TextBubbleItem {
public:
    using TextBubbleItem::TextBubbleItem;

    Ref<TextBubble> GetNewTextBubble() override;
    Ref<Object> GetPrefab() override;
};
