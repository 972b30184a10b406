#pragma once

#include "game/characters/npc/Interactive.h"
#include "game/dialog/TextOptionChoice.h"

class AudioClip;

/// A sign that asks the player a question when he uses it, and repeats his answer.
class OptionSign : public Interactive {
    COMPONENT(OptionSign, Interactive)
public:
    std::string dialog;
    /// The possible answers. The id of each is its place in the list.
    std::vector<TextOptionChoice> options;
    Ref<AudioClip> dialogSound;

    void OnInteract() override;
    void PlayerLeftInteraction() override;

private:
    void OnOptionChoose(int aOption);
};
