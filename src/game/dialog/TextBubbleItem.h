#pragma once

#include <memory>
#include <string>

#include "engine/core/Event.h"
#include "game/dialog/IDialogItem.h"

class AudioClip;
class Object;
class TextBubble;

/// A line of the dialog's queue, shown in a bubble at whoever says it. Consecutive lines of one speaker share the bubble. When the speaker is gone before his
/// turn comes, the dialog goes on without the line.
class TextBubbleItem : public IDialogItem, public std::enable_shared_from_this<TextBubbleItem> {
public:
    TextBubbleItem(std::string text, Ref<Object> target, Ref<AudioClip> textSoundEffect, Ref<Object> customPrefab = nullptr)
        : text(std::move(text)), target(target), textSoundEffect(textSoundEffect), customPrefab(customPrefab), hasTarget(target) {}

    /// As the player reads it.
    std::string text;
    Ref<Object> target;
    Ref<TextBubble> textBubble;
    Ref<AudioClip> textSoundEffect;
    Ref<Object> customPrefab;
    bool closed = false;

    void Run() override;
    virtual Ref<TextBubble> GetNewTextBubble();
    virtual Ref<Object> GetPrefab();
    bool IsFinished() override { return !textBubble; }
    void Close() override;

protected:
    /// False when it was closed before its turn, or there is nobody left to say it; the dialog has gone on then.
    bool Open(const std::shared_ptr<Event<>>& endEvent = nullptr);
    virtual bool IsSpeakerGone() { return hasTarget && !target; }

private:
    const bool hasTarget;
};

/// A text that no character says, such as what a sign reads.
class TextDesciptionItem : public TextBubbleItem {
public:
    using TextBubbleItem::TextBubbleItem;

    void Run() override;
    Ref<Object> GetPrefab() override;

protected:
    bool IsSpeakerGone() override;
};
