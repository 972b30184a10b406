/*
 * Takes a question from its bubble to the answer. Run opens the bubble, has MakeRoom reserve space
 * and shows the answers at once or when the text is complete. The select methods move an index
 * through the answers' bubbles, and ConfirmSelection confirms the one it points to. Close goes
 * through CloseOptions, which also holds back answers that are still to come.
 */
#include "game/dialog/OptionBubbleItem.h"

#include "engine/audio/AudioClip.h"
#include "engine/graphics/Sprite.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/TextOptionBubble.h"

OptionBubbleItem::OptionBubbleItem(std::string text, Ref<Object> target, Ref<AudioClip> textSoundEffect, Ref<Object> customPrefab,
                                   std::vector<TextOptionChoice> options, Listener<int> resultAction, bool waitToShowOptions)
    : TextBubbleItem(std::move(text), target, textSoundEffect, customPrefab),
      options(std::move(options)),
      resultAction(std::move(resultAction)),
      waitToShowOptions(waitToShowOptions) {}

void OptionBubbleItem::Run() {
    // Without an answer it is read like any other line.
    if (options.empty()) return TextBubbleItem::Run();
    // An item closed before its turn doesn't count as running, so ShowOptions will add nothing.
    isRunning = !closed;
    if (!Open(optionSelectEvent)) return;
    if (textBubble) MakeRoom();
    if (waitToShowOptions) {
        // The weak pointer lets the item go while its text is being typed; if it was merely
        // closed, isRunning stops ShowOptions.
        TextBubble::OnTextComplete(Listener<>([item = weak_from_this()] {
            if (const auto question = std::static_pointer_cast<OptionBubbleItem>(item.lock())) question->ShowOptions();
        }));
    } else {
        ShowOptions();
    }
}

void OptionBubbleItem::MakeRoom() {
    std::vector<std::string> descriptions;
    for (const TextOptionChoice& each : options) {
        if (!each.description.empty()) descriptions.push_back(each.description);
    }
    // This bubble is made only to measure rows at the scales tried, and is destroyed below. The
    // callback refers to it, so it has to be called before MakeRoomForAnswers returns.
    const Ref<TextOptionBubble> ruler = DialogManager::MakeTextBubble(GetOptionPrefab()).As<TextOptionBubble>();
    textBubble->MakeRoomForAnswers(descriptions, [this, &ruler](float textScale) {
        Vector2 size;
        for (const TextOptionChoice& each : options) {
            const Vector2 row = ruler->MeasureRow(each, textScale);
            // Widest row and summed heights: rows of 3 by 1 and 4 by 2 need 4 by 3.
            size = {std::max(size.x, row.x), size.y + row.y};
        }
        return size;
    });
    ruler->object->Destroy();
}

void OptionBubbleItem::ShowOptions() {
    if (!isRunning) return;
    const Ref<TextBubble> question = textBubble ? textBubble : DialogManager::currentTextBubble.As<TextBubble>();
    Ref<TextBubble> below = question;
    // Built upwards from the question: of the answers A, B and C, C rests on the question, B on C
    // and A on B, and optionBubbles holds C, B, A.
    for (auto choice = options.rbegin(); choice != options.rend(); ++choice) {
        const Ref<TextOptionBubble> option = DialogManager::MakeTextBubble(GetOptionPrefab()).As<TextOptionBubble>();
        option->Init(*choice, below->object, optionSelectEvent, resultAction, question->GetTextScale());
        optionBubbles.push_back(option);
        DialogManager::touchables.push_back(option);
        DialogManager::ModifyTextBubble(option);
        question->IncludeBubbleHeight(option);
        below = option;
    }
}

void OptionBubbleItem::CloseOptions() {
    isRunning = false;
    // Whoever leaves without an answer has none to choose any more.
    if (!optionBubbles.empty()) DialogManager::CancelDialogOptionTutorial();
    // The list is emptied before a bubble closes, so a call back into this method would find
    // nothing to close again.
    for (const Ref<TextOptionBubble>& each : std::exchange(optionBubbles, {})) {
        std::erase(DialogManager::touchables, each);
        if (each) each->Close();
    }
}

void OptionBubbleItem::Close() {
    CloseOptions();
    TextBubbleItem::Close();
}

void OptionBubbleItem::SelectNext() {
    // Index 0 is the lowest answer, so going down subtracts. With three answers the first press
    // leads from -1 to 2, the top one.
    if (--controllerSelection < 0) controllerSelection = static_cast<int>(optionBubbles.size()) - 1;
    ShowSelection();
}

void OptionBubbleItem::SelectPrevious() {
    if (++controllerSelection >= static_cast<int>(optionBubbles.size())) controllerSelection = 0;
    ShowSelection();
}

void OptionBubbleItem::ShowSelection() {
    for (size_t i = 0; i < optionBubbles.size(); ++i) {
        if (!optionBubbles[i]) continue;
        if (static_cast<int>(i) == controllerSelection) {
            optionBubbles[i]->ControllerSelect();
        } else {
            optionBubbles[i]->ControllerDeselect();
        }
    }
}

void OptionBubbleItem::ConfirmSelection() {
    if (controllerSelection < 0 || controllerSelection >= static_cast<int>(optionBubbles.size())) return;
    const Ref<TextOptionBubble> option = optionBubbles[static_cast<size_t>(controllerSelection)];
    // The keys may have been pressed before there was anything to see.
    if (option && option->highlighted) option->ControllerConfirm();
}

Ref<Object> OptionBubbleItem::GetOptionPrefab() { return DialogManager::optionBubblePrefab; }

Ref<Object> TextDesciptionOptionItem::GetPrefab() { return DialogManager::textDescriptionPrefab; }
Ref<Object> TextDesciptionOptionItem::GetOptionPrefab() { return DialogManager::textDescriptionOptionPrefab; }
// Nobody speaks here, so nobody can be gone; asking also supplies the anchor if there is no
// target.
bool TextDesciptionOptionItem::IsSpeakerGone() {
    if (!target) target = DialogManager::GetDescriptionTextAnchorObject();
    return false;
}
