#pragma once

#include "game/characters/npc/AnimatedDialog.h"
#include "game/core/scene/ScreenEffects.h"

/// A character whose lines reach beyond him: to the light, the music, the player's freedom and that of his companions.
///
/// What his lines take they give back when the talk is over, however it ends.
class ExtraActionsDialog : public AnimatedDialog {
    COMPONENT(ExtraActionsDialog, AnimatedDialog)
public:
    /// What is on this layer is seen over the darkened screen.
    static constexpr const char* ABOVE_DARKNESS_LAYER = "AboveTextBoxes";

    // The layers of the character and the player before the screen got dark.
    std::string currentSortingLayer = "Default";
    std::string playerCurrentSortingLayer = "Default";
    // What his lines have taken.
    bool disabledPlayer = false;
    bool disabledPartner = false;
    bool darkenedScreen = false;
    bool mutedMusic = false;
    bool forbidsTextSkip = false;
    bool keepsBubblesInView = false;
    bool pulledOutSadMachine = false;

    /// A rate, see ScreenEffects::FadeOutScreen.
    void DarkenScreenExceptCharacters(float speed = 0.02f);
    void UndarkenScreenExceptCharacters();
    void MoveSpriteAboveDarknessLater();
    void ResetMainSpriteLayers();
    /// Lines can then name companions as their speakers.
    void AddPartnersAsSubjects();

    void Frame() override;
    void Disabled() override;
    void ProcessDialogEffects(const std::string& aDialogKeyIndex) override;
    void OnDialogCompletion() override;

private:
    /// Called when a line has taken something: sees to it that all is given back when the talk is over.
    void GiveBackWhenOver();
    /// Seconds.
    void MuteMusic(float fadeTime);
    void GiveControlBack();
    void GiveAllBack();
};
