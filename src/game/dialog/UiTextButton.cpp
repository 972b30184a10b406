/*
 * Colours a button's text as it is selected, left and clicked, and raises onClick. With doubleTap
 * the first click only swaps in the confirming text and the second raises the event, while losing
 * the selection takes the swap back.
 */
#include "game/dialog/UiTextButton.h"

#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "engine/platform/Text.h"
#include "game/core/sound/AudioManager.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/UiText.h"

void UiTextButton::FirstFrame() {
    text = Get<UiText>();
    normalColor = text->color;
    // Gathered once, so buttons added to the menu later are not in the list.
    if (const Ref<Object> parent = object->Parent()) otherButtons = parent->GetAllBelow<UiTextButton>();
}

void UiTextButton::OnSelect() {
    text->SetColor(highlightColor);
    if (!quiet) AudioManager::PlaySound(highlightSound);
    for (const Ref<UiTextButton>& other : otherButtons) {
        if (other && other != this) other->OnDeselect();
    }
}

void UiTextButton::OnDeselect() {
    text->SetColor(normalColor);
    if (!doubleTap) return;
    isSingleTapped = false;
    // Blank until a first tap has stored the text; until then there is nothing to put back.
    if (!Text::IsBlank(originalText)) text->SetText(originalText);
}

void UiTextButton::OnClick() {
    AudioManager::PlaySound(onClickSound);
    // The tapped state outlasts the second tap, so further clicks raise the event at once until
    // OnDeselect.
    if (!doubleTap || isSingleTapped) return onClick.Raise();
    InitDoubleTapTexts();
    isSingleTapped = true;
    text->SetText(doubleTapText);
    text->SetColor(doubleTapColor);
}

void UiTextButton::SetText(const std::string& aText) { text->SetText(aText); }

void UiTextButton::InitDoubleTapTexts() {
    if (Text::IsBlank(originalText)) originalText = text->text;
    if (Text::IsBlank(doubleTapText)) doubleTapText = DialogManager::GetDialogFromKey(doubleTapTextKey);
}

REGISTER_COMPONENT(UiTextButton,
                   FIELDS(highlightColor, doubleTapColor, onClick, doubleTap, doubleTapTextKey, doubleTapText, originalText, highlightSound, onClickSound,
                          quiet),
                   OPERATIONS(OnSelect, OnDeselect, OnClick, SetText, SetQuiet))
