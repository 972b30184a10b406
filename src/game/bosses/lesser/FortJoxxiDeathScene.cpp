/*
 * Plays the player's defeat as a fixed run of stages, with jump cuts where the two are moved or
 * change their pose. KnockOut takes away his control and makes him unhittable; WakeUp gives both
 * back and turns the fox into someone to talk to. The stages build on each other: Poke brings the
 * player to where she can reach him, and Panic and Shake place her by where he lies.
 */
#include "game/bosses/lesser/FortJoxxiDeathScene.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/characters/scenes/NpcScene.h"
#include "game/companions/joxxi/StudentFox.h"
#include "game/companions/joxxi/StudentFoxPlaygroundScene.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/ScreenEffects.h"
#include "game/core/sound/AudioManager.h"
#include "game/world/areas/PlayerAreaCheck.h"

// From the knockout to WakeUp the waits add up to 21.25 seconds. Each stage relies on the one
// before, so the order must stay.
Routine FortJoxxiDeathScene::DeathSceneEnumerator() {
    KnockOut();
    co_await Seconds(3);
    Say(onKoDialogKey);
    co_await Seconds(4);
    ScreenEffects::DoJumpCut({this, &Self::Poke}, {});
    co_await Seconds(4);
    ScreenEffects::DoJumpCut({this, &Self::Panic}, {});
    co_await Seconds(0.25f);
    Say(panicDialogKey);
    co_await Seconds(4);
    ScreenEffects::DoJumpCut({this, &Self::Shake}, {});
    co_await Seconds(0.25f);
    Say(shakeDialogKey);
    co_await Seconds(4);
    // DoesPlayerDie is false here, so the player gets his health back in this scene before he
    // plays on.
    const auto recover = [this] {
        ScenePlayer::player->GainHealthQuiet(999);
        studentFox->GetNpcAnimator()->CrossFade("Sleep");
    };
    ScreenEffects::DoJumpCut(0, 2, {this, &Self::LieDown}, {this, recover});
    // Counted from the start of the cut, not from its end.
    co_await Seconds(1.75f);
    WakeUp();
}

void FortJoxxiDeathScene::Say(const std::string& line) { studentFox->ForceSayDialogAsynch(line, 2); }

void FortJoxxiDeathScene::KnockOut() {
    AudioManager::StopMusic();
    studentFox->useNoticeEffect = false;
    // Who has drunk himself to sleep would still get up as soon as he moves.
    if (ScenePlayer::playerControl->canDisengage) ScenePlayer::EnablePlayerControl(true);
    // Taken in this scene's name; WakeUp gives it back with the same one.
    ScenePlayer::EnablePlayerControl(false, this);
    ScenePlayer::player->hittable = false;
    // Undoes both the invulnerability and the hiding that Shake may have left. The player or his
    // control may be gone by then, hence the checks.
    Begin(isKnockedOut, [] {
        if (!ScenePlayer::player) return;
        ScenePlayer::player->hittable = true;
        if (ScenePlayer::playerControl) ScenePlayer::playerControl->HidePlayer(false);
    });
    ScenePlayer::playerControl->SetPlayerAnimState("PlayerKo");
    studentFox->GetNpcAnimator()->CrossFade("PlaygroundDefeat");
    scene->CleanUpAfterFight();
    if (warpBlock) warpBlock->SetActive(true);
}

void FortJoxxiDeathScene::Poke() {
    const Ref<Player> player = ScenePlayer::player;
    // Outside the area he is brought to its nearest point. This comes before the fox is placed,
    // since pokeOffset counts from where he lies.
    if (okDeathArea && !okDeathArea->IsPlayerInAreaImmediate()) {
        player->SetPosition(Vector3(okDeathArea->GetCollider()->ClosestPoint(player->Position())));
        SceneCamera::InstantJumpCameraToPlayer();
    }
    studentFox->ChangeLayer(0);
    studentFox->SetPosition(player->Position() + pokeOffset);
    ScenePlayer::playerControl->SetPlayerAnimState("PlayerGetPoked");
    studentFox->GetNpcAnimator()->CrossFade("PokePlayer");
}

void FortJoxxiDeathScene::Panic() {
    // With the default offset and the player at (10, 4), she stands at (8.25, 4.6).
    studentFox->SetPosition(ScenePlayer::player->Position() + panicOffset);
    ScenePlayer::playerControl->SetPlayerAnimState("PlayerKoLoop");
    studentFox->GetNpcAnimator()->CrossFade("PlaygroundWinPanic");
}

void FortJoxxiDeathScene::Shake() {
    // No offset here: her picture has to cover the place of his.
    studentFox->SetPosition(ScenePlayer::player->Position());
    // This animation shows the player, too, so his own picture is hidden.
    studentFox->GetNpcAnimator()->CrossFade("ShakePlayer");
    ScenePlayer::playerControl->HidePlayer(true);
}

void FortJoxxiDeathScene::LieDown() {
    // The clip that showed them both ends here, so his own picture must come back.
    if (ScenePlayer::playerControl) ScenePlayer::playerControl->HidePlayer(false);
    // Both end positions are optional; without one, that character stays where the last stage left
    // it.
    if (endLoosePlayerPosition) ScenePlayer::player->SetPosition(endLoosePlayerPosition->Position());
    if (endLooseJoxxiPosition) studentFox->SetPosition(endLooseJoxxiPosition->Position());
    // A trigger still waiting could take her on from Sleep before the player wakes her.
    studentFox->GetNpcAnimator()->ResetTrigger("continue");
    studentFox->GetNpcAnimator()->CrossFade("Sleep");
}

void FortJoxxiDeathScene::WakeUp() {
    ScenePlayer::playerControl->WakeFromKo(1);
    // One press is enough to wake her, too.
    ScenePlayer::playerControl->FacePosition(studentFox->Position());
    ScenePlayer::EnablePlayerControl(true, this);
    // From now on talking to her plays the scene that follows the defeat.
    studentFox->SetScene(postDeathScene);
    studentFox->canInteract = true;
    studentFox->interactionRange = 2;
    // He can be hit again only now that he can move.
    isKnockedOut.End();
    // Once it has played, it no longer stands in for a later death.
    GameController::RemovePlayerDeathScene(this);
}

REGISTER_COMPONENT(FortJoxxiDeathScene, FIELDS(studentFox, scene, onKoDialogKey, panicDialogKey, shakeDialogKey, pokeOffset, panicOffset,
                                               endLoosePlayerPosition, endLooseJoxxiPosition, postDeathScene, okDeathArea, warpBlock))
