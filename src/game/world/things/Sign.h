#pragma once

#include "game/characters/npc/Interactive.h"

class AudioClip;
class TextBubble;

/// A sign that shows its text in a bubble when the player uses it.
class Sign : public Interactive {
    COMPONENT(Sign, Interactive)
public:
    std::vector<std::string> dialog;
    /// Only the first line, in a bubble that closes by itself and holds nothing up.
    bool asynch = true;
    float dialogDuration = 3;
    /// All lines are being read, one by one.
    bool showingDialog = false;
    Ref<AudioClip> dialogSound;

    void OnInteract() override;
    void PlayerLeftInteraction() override;

    void Disabled() override;

private:
    void ShowAsynch();
    /// Closes the sign's own text only.
    void Close();
    Ref<TextBubble> bubble;
};
