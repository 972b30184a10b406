/*
 * Shared helpers for dialog tests: they build a scene with the sound and dialog templates, press
 * buttons, read what the current bubble shows and count how often a listener is called.
 */
#pragma once

#include "Game.h"
#include "GameScene.h"
#include "engine/platform/Text.h"
#include "game/core/input/VirtualInput.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/SpriteText.h"
#include "game/dialog/TextBubble.h"

/// A scene in which things can be said.
inline std::string BubbleScene(const std::string& objects = "") {
    return GameScene("- {use: stage/sounds.template}\n- {use: stage/dialog.template}\n" + objects);
}

inline Ref<TextBubble> CurrentBubble() { return DialogManager::GetCurrentTextBubble().As<TextBubble>(); }

/// What can be read of a text by now.
inline std::string Shown(const Ref<SpriteText>& text) {
    // Each line gets a space after it, so that words on either side of a line break stay apart;
    // Trim removes the last one.
    std::string shown;
    for (const SpriteText::TextLine& line : text->lineContainers) shown += Text::FromCharacters(line.text) + ' ';
    return Text::Trim(shown);
}
inline std::string Said() { return CurrentBubble() ? Shown(CurrentBubble()->object->GetBelow<SpriteText>()) : ""; }

inline void Press(Game& game, const char* button = "Action") {
    VirtualInput::TriggerButton(button);
    game.RunFrames(2);
}

struct Counter {
    int count = 0;
    // The listener keeps a pointer to this counter, which therefore has to stay in place and
    // outlive it. Listeners made from the same counter add to the same count.
    operator Listener<>() {
        return Listener<>([this] { ++count; });
    }
};
