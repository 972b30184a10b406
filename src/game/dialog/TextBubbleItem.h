#pragma once

#include <string>

#include "engine/core/Ref.h"
#include "game/dialog/IDialogItem.h"

class AudioClip;
class Object;
class TextBubble;

/// A line in a bubble at whoever says it. Consecutive lines of one speaker share the bubble.
class TextBubbleItem : public IDialogItem {
public:
    TextBubbleItem(std::string text, Ref<Object> target, Ref<AudioClip> textSoundEffect)
        : text(std::move(text)), target(target), textSoundEffect(textSoundEffect) {}

    /// As the player reads it.
    const std::string text;
    const Ref<Object> target;
    Ref<TextBubble> textBubble;

    void Run() override;
    bool IsFinished() override;
    void Close() override;

protected:
    virtual Ref<Object> GetPrefab() = 0;

private:
    Ref<TextBubble> GetNewTextBubble();

    Ref<AudioClip> textSoundEffect;
    bool closed = false;
};

/// A line that nobody says.
class TextDesciptionItem : public TextBubbleItem {
public:
    using TextBubbleItem::TextBubbleItem;

protected:
    Ref<Object> GetPrefab() override;
};
