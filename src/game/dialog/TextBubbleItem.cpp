/*
 * Shows a queued line when its turn comes, in the bubble that DialogManager holds as the current
 * one; Close ends that bubble unless another line has taken it over.
 */
#include "game/dialog/TextBubbleItem.h"

#include "engine/audio/AudioClip.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/TextBubble.h"
#include "game/save/AnalyticsSystem.h"

void TextBubbleItem::Run() { Open(); }

bool TextBubbleItem::Open(const std::shared_ptr<Event<>>& endEvent) {
    // An item closed before its turn never gets a bubble, so IsFinished holds for it.
    if (closed || IsSpeakerGone()) {
        closed = true;
        DialogManager::Next();
        return false;
    }
    textBubble = DialogManager::currentTextBubble.As<TextBubble>();
    // A current bubble of another type comes out null and is replaced too. A reused one keeps its
    // look, as customPrefab counts only for a new bubble.
    if (!textBubble || textBubble->GetTarget() != target) {
        DialogManager::CloseCurrentTextBubble();
        textBubble = GetNewTextBubble();
        DialogManager::currentTextBubble = textBubble;
        DialogManager::ModifyTextBubble(textBubble);
    }
    textBubble->Init(text, target, -1, endEvent, textSoundEffect);
    DialogManager::onNextBubbleEvent.RaiseOnce();
    AnalyticsSystem::OnDialog(text, target);
    return true;
}

Ref<TextBubble> TextBubbleItem::GetNewTextBubble() { return DialogManager::MakeTextBubble(GetPrefab()); }
Ref<Object> TextBubbleItem::GetPrefab() { return customPrefab ? customPrefab : DialogManager::textBubblePrefab; }

void TextBubbleItem::Close() {
    closed = true;
    // The speaker's next line may be in it by now.
    const auto current = std::dynamic_pointer_cast<TextBubbleItem>(DialogManager::currentItem);
    // If A and B share a speaker and B already runs in A's bubble, closing A must leave B's text.
    const bool isTaken = current && current.get() != this && current->textBubble == textBubble;
    if (textBubble && !isTaken) textBubble->Close();
}

void TextDesciptionItem::Run() {
    // Open skips a closed item, so the description on show stays.
    if (!closed && DialogManager::currentAsynchDescription) DialogManager::currentAsynchDescription->Close();
    Open();
}

Ref<Object> TextDesciptionItem::GetPrefab() { return DialogManager::textDescriptionPrefab; }

bool TextDesciptionItem::IsSpeakerGone() {
    // It waited for another scene, whose camera has an anchor of its own.
    if (!target) target = DialogManager::GetDescriptionTextAnchorObject();
    return false;
}
