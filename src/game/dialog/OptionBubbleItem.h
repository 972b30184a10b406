#pragma once

#include <vector>

#include "game/dialog/TextBubbleItem.h"
#include "game/dialog/TextOptionChoice.h"

class TextOptionBubble;

/// A question. It is open until an answer is chosen; the answers are stacked on it, the first one on top.
class OptionBubbleItem : public TextBubbleItem {
public:
    OptionBubbleItem(std::string text, Ref<Object> target, Ref<AudioClip> textSoundEffect, Ref<Object> customPrefab, std::vector<TextOptionChoice> options,
                     Listener<int> resultAction, bool waitToShowOptions = true);

    /// Raised once, by the answer chosen.
    std::shared_ptr<Event<>> optionSelectEvent = std::make_shared<Event<>>();
    std::vector<TextOptionChoice> options;
    Listener<int> resultAction;
    /// From the last answer to the first.
    std::vector<Ref<TextOptionBubble>> optionBubbles;
    /// The answers come when the question has been typed.
    bool waitToShowOptions;
    int controllerSelection = -1;
    bool isRunning = false;

    void Run() override;
    void Close() override;
    virtual Ref<Object> GetOptionPrefab();

    void CloseOptions();
    /// SelectNext goes to the answer below, SelectPrevious to the one above. From the last one they go on at the other end.
    void SelectNext();
    void SelectPrevious();
    void ConfirmSelection();

private:
    void MakeRoom();
    void ShowOptions();
    void ShowSelection();
};

/// A question that no character asks, such as whether to take a thing that lies there.
class TextDesciptionOptionItem : public OptionBubbleItem {
public:
    using OptionBubbleItem::OptionBubbleItem;

    Ref<Object> GetPrefab() override;
    Ref<Object> GetOptionPrefab() override;

protected:
    bool IsSpeakerGone() override;
};
