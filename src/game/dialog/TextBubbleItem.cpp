#include "game/dialog/TextBubbleItem.h"

#include "engine/core/Instantiate.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/TextBubble.h"

void TextBubbleItem::Run() {
    if (closed) return;
    textBubble = DialogManager::currentTextBubble.As<TextBubble>();
    if (!textBubble || textBubble->GetTarget() != target) {
        DialogManager::CloseCurrentTextBubble();
        textBubble = GetNewTextBubble();
        DialogManager::currentTextBubble = textBubble;
    }
    textBubble->Init(text, target, textSoundEffect);
}

Ref<TextBubble> TextBubbleItem::GetNewTextBubble() {
    // Out of sight until it has found its place.
    return Instantiate(GetPrefab(), Vector3(-99999, -99999, 0))->Get<TextBubble>();
}

bool TextBubbleItem::IsFinished() { return !textBubble; }

void TextBubbleItem::Close() {
    closed = true;
    if (textBubble) textBubble->Close();
}

Ref<Object> TextDesciptionItem::GetPrefab() { return DialogManager::textDescriptionPrefab; }
