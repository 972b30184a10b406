/*
 * Lets parts of a dialog line darken the screen, mute the music, hold the player or his partners
 * and change how text is shown. What a line takes is marked in a flag, and the matching part that
 * undoes it clears the flag again. Whatever is still marked goes back through GiveAllBack: Frame
 * calls it once the talk is over, Disabled at once, and a listener does so for a character who
 * isn't running. OnDialogCompletion returns the control over player and partners earlier.
 */
#include "game/characters/npc/ExtraActionsDialog.h"

#include "engine/data/Register.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/characters/npc/NPC.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/ScreenEffects.h"
#include "game/core/sound/AudioManager.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/TextBubble.h"

// This doesn't set darkenedScreen; the ".screenDarken" effect does. Whoever calls it directly has
// to call UndarkenScreenExceptCharacters too, as GiveAllBack won't.
void ExtraActionsDialog::DarkenScreenExceptCharacters(float speed) {
    MoveSpriteAboveDarknessLater();
    if (ScenePlayer::player && ScenePlayer::playerControl) {
        playerCurrentSortingLayer = ScenePlayer::player->GetSpriteLayerName();
        ScenePlayer::playerControl->GetRenderer()->sortingLayer = ABOVE_DARKNESS_LAYER;
    }
    ScreenEffects::FadeOutScreen(speed);
    // What is said in the dark can be read.
    GameController::gameController->screenFadeRederer->sortingLayer = "TextBoxes";
}

void ExtraActionsDialog::UndarkenScreenExceptCharacters() {
    // Cleared here, so that GiveAllBack doesn't fade the screen in a second time.
    darkenedScreen = false;
    ResetMainSpriteLayers();
    if (ScenePlayer::playerControl) ScenePlayer::playerControl->GetRenderer()->sortingLayer = playerCurrentSortingLayer;
    ScreenEffects::FadeInScreen(0.6f);
}

void ExtraActionsDialog::MoveSpriteAboveDarknessLater() {
    const Ref<SpriteRenderer> sprite = GetMainSpriteRenderer();
    // If the sprite is up there already, saving its layer now would overwrite the real one, and
    // ResetMainSpriteLayers would then leave it above the darkness.
    if (!sprite || sprite->sortingLayer.GetName() == ABOVE_DARKNESS_LAYER) return;
    currentSortingLayer = sprite->sortingLayer.GetName();
    sprite->sortingLayer = ABOVE_DARKNESS_LAYER;
}

void ExtraActionsDialog::ResetMainSpriteLayers() {
    if (const Ref<SpriteRenderer> sprite = GetMainSpriteRenderer()) sprite->sortingLayer = currentSortingLayer;
}

void ExtraActionsDialog::AddPartnersAsSubjects() {
    for (const Ref<NPC>& each : PartnerManager::GetCurrentPartnerNPCs()) AddOtherSubject(each);
}

void ExtraActionsDialog::ProcessDialogEffects(const std::string& aDialogKeyIndex) {
    const std::string& line = aDialogKeyIndex;
    AddEffect(line, ".screenDarken", [this] {
        darkenedScreen = true;
        DarkenScreenExceptCharacters();
        GiveBackWhenOver();
    });
    AddEffect(line, ".screenUndarken", [this] { UndarkenScreenExceptCharacters(); });

    AddEffect(line, ".stopMusic", [] { AudioManager::StopMusic(); });
    AddEffect(line, ".muteMusic", [this] { MuteMusic(1); });
    AddEffect(line, ".fadeMusic", [this] { MuteMusic(10); });
    AddEffect(line, ".slowFadeMusic", [this] { MuteMusic(50); });
    AddEffect(line, ".unmuteMusic", [this] {
        mutedMusic = false;
        AudioManager::UnmuteMusic(1);
    });

    AddEffect(line, ".disableMovement", [this] {
        disabledPlayer = true;
        // Taken in the name of this character; GiveControlBack returns it with the same owner.
        ScenePlayer::EnablePlayerControl(false, this);
        GiveBackWhenOver();
    });
    AddEffect(line, ".enableMovement", [this] {
        disabledPlayer = false;
        ScenePlayer::EnablePlayerControl(true, this);
        // A clip or a scene may have taken it for this talk.
        ScenePlayer::EnablePlayerControl(true);
    });
    AddEffect(line, ".disablePartner", [this] {
        disabledPartner = true;
        PartnerManager::EnablePartnerAgency(false, this);
        GiveBackWhenOver();
    });
    AddEffect(line, ".enablePartner", [this] {
        disabledPartner = false;
        PartnerManager::EnablePartnerAgency(true, this);
        PartnerManager::EnablePartnerAgency(true);
    });

    AddEffect(line, ".allowTextSkip", [this](const std::string& text) {
        // With "false" the flag is set and skipping is allowed again after the talk. With "true"
        // nothing is held, so there is nothing to give back.
        forbidsTextSkip = !IsTrue(text);
        DialogManager::SetAllowTextSkip(!forbidsTextSkip, this);
        GiveBackWhenOver();
    });
    // Has no flag among the things taken, so it outlasts the talk.
    AddEffect(line, ".canInteract", [this](const std::string& text) { canInteract = IsTrue(text); });
    AddEffect(line, ".alwaysShowTextBubbles", [this] {
        keepsBubblesInView = true;
        DialogManager::OverrideBubbleOffscreenDistance(999);
        GiveBackWhenOver();
    });
    AddEffect(line, ".resetShowTextBubbles", [this] {
        keepsBubblesInView = false;
        DialogManager::ClearOverrideBubbleOffscreenDistance();
    });

    // The check is for the pause below: without it, each line would get one, whether or not it has
    // this part.
    if (HasPart(line, ".pullOutSadMachine")) {
        AddEffect(line, ".pullOutSadMachine", [this] {
            pulledOutSadMachine = true;
            ScenePlayer::EnablePlayerControl(false);
            PartnerManager::PullOutSadMachine();
            GiveBackWhenOver();
        });
        DialogManager::AddPause(2.5f);
    }
    if (HasPart(line, ".putAwaySadMachine")) {
        AddEffect(line, ".putAwaySadMachine", [this] {
            pulledOutSadMachine = false;
            PartnerManager::PutAwaySadMachine();
        });
        DialogManager::AddPause(2.5f);
    }
    Base::ProcessDialogEffects(line);
}

// Just the control goes back here. Darkness, text skipping and bubbles keep their flags until
// Frame or Disabled sees to them.
void ExtraActionsDialog::OnDialogCompletion() {
    Base::OnDialogCompletion();
    GiveControlBack();
    // Said to the end, the story itself puts the machine away and brings the music back.
    pulledOutSadMachine = false;
    mutedMusic = false;
}

void ExtraActionsDialog::MuteMusic(float fadeTime) {
    mutedMusic = true;
    AudioManager::MuteMusic(fadeTime);
    GiveBackWhenOver();
}

// Each flag is cleared as it is read, so a later GiveAllBack doesn't release the same thing twice.
void ExtraActionsDialog::GiveControlBack() {
    if (std::exchange(disabledPlayer, false)) ScenePlayer::EnablePlayerControl(true, this);
    if (std::exchange(disabledPartner, false)) PartnerManager::EnablePartnerAgency(true, this);
}

// What a line has already undone is left alone: after ".muteMusic" and ".unmuteMusic" the flag is
// false, and the music isn't touched again.
void ExtraActionsDialog::GiveAllBack() {
    GiveControlBack();
    // No exchange is needed, since the call clears the flag itself.
    if (darkenedScreen) UndarkenScreenExceptCharacters();
    if (std::exchange(mutedMusic, false)) AudioManager::UnmuteMusic(1);
    if (std::exchange(forbidsTextSkip, false)) DialogManager::SetAllowTextSkip(true, this);
    if (std::exchange(keepsBubblesInView, false)) DialogManager::ClearOverrideBubbleOffscreenDistance();
    if (std::exchange(pulledOutSadMachine, false)) PartnerManager::PutAwaySadMachine();
}

void ExtraActionsDialog::GiveBackWhenOver() {
    // Frame looks after it, but not for one who is switched off and still has lines waiting.
    if (!IsRunning()) DialogManager::AddDialogOverListener({this, &ExtraActionsDialog::GiveAllBack});
}

void ExtraActionsDialog::Frame() {
    Base::Frame();
    const bool holdsSomething =
        disabledPlayer || disabledPartner || darkenedScreen || mutedMusic || forbidsTextSkip || keepsBubblesInView || pulledOutSadMachine;
    // The talk is over when no dialog is queued and he has neither a bubble nor a sequence of his
    // own running beside it. GiveAllBack clears all seven flags, so this happens once for what was
    // taken, not in each later frame.
    if (holdsSomething && !DialogManager::IsDialogQueued() && !currentAsynchBubble && !asynchDialogSequenceCoroutine) GiveAllBack();
}

void ExtraActionsDialog::Disabled() {
    Base::Disabled();
    // Doesn't wait for the talk to end, since Frame may no longer do it. If a later line takes
    // something while he is off, GiveBackWhenOver adds a listener for that.
    GiveAllBack();
}

REGISTER_COMPONENT(ExtraActionsDialog, OPERATIONS(UndarkenScreenExceptCharacters))
