/*
 * Lets tests supply texts and go through conversations without a device. Read collects finished
 * lines and moves on by itself, and Answer settles a question so that reading can continue.
 */
#include "Talk.h"

#include <ostream>

#include "GameScene.h"
#include "engine/platform/Text.h"
#include "game/core/input/VirtualInput.h"
#include "game/core/scene/Surroundings.h"
#include "game/dialog/OptionBubbleItem.h"
#include "game/dialog/TextBubble.h"

std::string TalkScene(const std::string& objects) {
    return GameScene("- {use: stage/sounds.template}\n- {use: stage/dialog.template}\n" + objects,
                     "systemFloor1Mask: [Default, Floor1], systemEnemyLayers: [Enemy]");
}

void Write(const std::string& texts) {
    for (const std::string& line : Text::Split(texts, '\n')) {
        const std::vector<std::string> parts = Text::Split(line, '=');
        // Lines without "=" are skipped. A text can't contain one itself: "a = b = c" stores only
        // b under a.
        if (parts.size() > 1) DialogManager::dialogMap.Add(Text::Trim(parts[0]), Text::Trim(parts[1]));
    }
}

std::ostream& operator<<(std::ostream& out, const Spoken& lines) {
    for (const std::string& line : lines) out << "\n    " << line;
    return out << "\n   ";
}

Spoken Read(Game& game) {
    Spoken lines;
    // The limit ends a talk that never finishes; the lines read until then are returned.
    for (int frame = 0; frame < 3000 && DialogManager::IsDialogQueued(); ++frame) {
        const Ref<TextBubble> bubble = DialogManager::currentTextBubble.As<TextBubble>();
        const bool isSaid = bubble && bubble->state == TextBubble::BubbleState::WaitingForInput;
        if (isSaid) lines.push_back((bubble->GetTarget() ? bubble->GetTarget()->GetName() : "Nobody") + ": " + bubble->GetText());
        // Returns without calling Next, so that what follows the line, such as a question, is left
        // for the caller.
        if (isSaid && bubble->isEndTriggered) return lines;
        if (isSaid) DialogManager::Next();
        game.RunFrames(1);
    }
    return lines;
}

void Answer(int choice) {
    const auto question = std::dynamic_pointer_cast<OptionBubbleItem>(DialogManager::currentItem);
    REQUIRE_MESSAGE(question, "there is no question to answer");
    // The action comes first, then the event that tells the dialog a choice was made.
    question->resultAction(choice);
    question->optionSelectEvent->Raise();
}

void Address() { Surroundings::SystemTriggerInteraction(); }
