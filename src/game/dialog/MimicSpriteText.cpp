/*
 * Keeps a second SpriteText in step with the one on the parent object: the layout is copied each
 * frame, the text when it changes.
 */
#include "game/dialog/MimicSpriteText.h"

#include "engine/data/Register.h"
#include "game/dialog/SpriteText.h"

void MimicSpriteText::FirstFrame() {
    myText = Get<SpriteText>();
    parentText = object->Parent()->Get<SpriteText>();
    object->SetScale(parentText->object->Scale());
}

void MimicSpriteText::Frame() {
    myText->maxWidth = parentText->maxWidth;
    myText->SetBubbleWidth(parentText->currentBubbleWidth);
    myText->alignment = parentText->alignment;
    myText->anchorPoint = parentText->anchorPoint;
    myText->vAlignment = parentText->vAlignment;
    myText->lineSpacing = parentText->lineSpacing;
    myText->sortingOrder = parentText->sortingOrder + sortingOrderDifference;

    // While the parent is hidden or still typing, the wanted text is empty, so the copy stays
    // blank until the whole line stands there.
    const bool isReadable = parentText->IsVisible() && !parentText->IsWordQueuePlaying();
    const std::string wanted = isReadable ? parentText->text : "";
    if (wanted == currentText) return;
    currentText = wanted;
    myText->SetText(currentText);
}

REGISTER_COMPONENT(MimicSpriteText, FIELDS(sortingOrderDifference))
