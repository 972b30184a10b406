#pragma once

#include "game/characters/npc/Interactive.h"
#include "game/dialog/TextOptionChoice.h"

class AudioClip;
class Sprite;

/// An old stone that talks when the player uses it, and asks him a question.
///
/// Its texts begin with `dialogKey`: the lines of a greeting (".1", ".2"...), ".question", and for each answer
/// ".answer." and its id, which is also where the price is taken. What follows is told by "description." and the key; then
/// the menu opens.
class TalkingStone : public Interactive {
    COMPONENT(TalkingStone, Interactive)
public:
    std::string dialogKey = "stone";
    std::vector<TextOptionChoice> options;
    Ref<AudioClip> dialogSound;
    /// The picture of the stone while it talks.
    Ref<Sprite> awakeSprite;
    /// Inactive until it opens. Its buttons call the operations below.
    Ref<Object> menu;

    void Touch() { ChooseFromMenu("touch"); }
    void Leave() { ChooseFromMenu("leave"); }

    void OnInteract() override;
    void PlayerLeftInteraction() override;
    void InteractionDone() override;

    void FirstFrame() override;
    void Disabled() override;

private:
    void Say(const std::string& key);
    void OnOptionChoose(int aOption);
    void FallAsleep();
    void OpenMenu();
    void CloseMenu();
    void ChooseFromMenu(const std::string& choice);

    Ref<Sprite> asleepSprite;
};
