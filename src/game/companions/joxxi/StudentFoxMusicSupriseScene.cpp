/*
 * Plays the fall as a timed routine which a dialog action starts. Surprise mutes the music, takes
 * control from the player and hands over to a jump cut, whose two callbacks change her look and
 * resume the talk. Control comes back only through the action trigger of that second dialog.
 */
#include "game/companions/joxxi/StudentFoxMusicSupriseScene.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "engine/graphics/ParticleSystem.h"
#include "game/characters/npc/NPC.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/ScreenEffects.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/tools/GameTools.h"
#include "game/dialog/DialogManager.h"
#include "game/interface/screens/PauseController.h"

void StudentFoxMusicSupriseScene::AuthoringDefaults() {
    Base::AuthoringDefaults();
    // Surprise cancels the running dialog halfway and TellAboutIt starts another, so the end of a
    // dialog must not end the scene.
    endSceneOnDialogEnd = false;
    startingDialogKey = "MusicSurprise1";
}

void StudentFoxMusicSupriseScene::PerformCustomAction(const std::string& anAction) {
    if (anAction == "surpriseDuringMusic") Surprise();
}

Routine StudentFoxMusicSupriseScene::Surprise() {
    AudioManager::MuteMusic(0.5f);
    // The way back is stored with the state: TellAboutIt ends it, and the music returns.
    Begin(isMusicMuted, [] { AudioManager::UnmuteMusic(2); });
    if (musicNoteEffect) GameTools::StopEmittingParticles(musicNoteEffect);
    SceneCamera::ShakeScreen(0.5f, 0.1f);
    ScenePlayer::EnablePlayerControl(false, this);
    co_await Seconds(1.6f);
    npc->CancelMyDialogs();
    npc->GetNpcAnimator()->SetTrigger("leanIn");
    ScenePlayer::playerControl->FaceDirection(Direction::Down);
    co_await Seconds(3.5f);
    ScreenEffects::DoJumpCut(0, 0.5f, {this, &Self::ComeBackWet}, {this, &Self::TellAboutIt});
}

void StudentFoxMusicSupriseScene::ComeBackWet() {
    ScenePlayer::playerControl->FacePosition(npc->Position());
    npc->GetNpcAnimator()->SetTrigger("continue");
    if (wetEffect) wetEffect->SetActive(true);
}

void StudentFoxMusicSupriseScene::TellAboutIt() {
    SayDialog("MusicSurprise2");
    // Control was taken in this scene's name, so it's released under the same name.
    DialogManager::AddActionTrigger({this, [this] { ScenePlayer::EnablePlayerControl(true, this); }});
    isMusicMuted.End();
    PauseController::SetCherub("Joxxi");
    PauseController::ResetCherubLater(180);
}

REGISTER_COMPONENT(StudentFoxMusicSupriseScene, FIELDS(musicNoteEffect, wetEffect))
