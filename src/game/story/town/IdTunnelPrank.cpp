/*
 * Lets the player run into the painted tunnel once and leads him through what follows.
 * ContactBegin judges the bump; HitWall then marks the prank as done, takes control away, knocks
 * the player back and peels the sticker off. `isPlayerDown` covers his time on the floor, and its
 * end gives control back, either after the alley man's talk or after a fixed time.
 */
#include "game/story/town/IdTunnelPrank.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "game/characters/npc/NPC.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"
#include "game/dialog/DialogManager.h"
#include "game/save/SaveManager.h"
#include "game/story/town/WeaponShopSceneController.h"

// The default of -1 lets a game with nothing saved count as not hit.
bool IdTunnelPrank::HaveHitWall() { return SaveManager::GetInt(PERSISTENT_KEY, -1) == 1; }

// Both values are needed: ContactBegin asks the flag, while FirstFrame and HaveHitWall ask the
// save. BackalleyDudePrankScene1 calls this too, so a saved 1 can also mean that the prank was
// avoided.
void IdTunnelPrank::DisableWall() {
    haveHitWall = true;
    SaveManager::SetInt(PERSISTENT_KEY, 1);
}

void IdTunnelPrank::FirstFrame() {
    Base::FirstFrame();
    haveHitWall = HaveHitWall();
    if (!haveHitWall) return;
    SetWallTrigger("instaPeel");
    canInteract = false;
}

void IdTunnelPrank::SetWallTrigger(const char* trigger) {
    if (!anim) anim = Get<Animator>();
    if (anim) anim->SetTrigger(trigger);
}

// The look is noted for BackalleyDudePrankScene1, which has a talk for a player who looked but
// didn't run.
void IdTunnelPrank::OnInteract() {
    haveLookedAtWall = true;
    Base::OnInteract();
}

void IdTunnelPrank::ContactBegin(Ref<Collider> other) {
    const Ref<PlayerControl> player = other->Get<PlayerControl>();
    if (!player || !scriptEnabled || haveHitWall) return;
    // The wall has stopped the player by now, so his speed before that counts.
    if (player->Get<Body>()->VelocityBefore().y > upwardVelocityThreshold) HitWall();
}

Routine IdTunnelPrank::HitWall() {
    // Comes before any wait, so that another contact during the routine can't start it again.
    DisableWall();
    // The player lies on the floor now. Afterwards there is only a bare wall, with nothing to look at.
    canInteract = false;
    // Nor does he read on how far the tunnel goes.
    if (isMyDialog) DialogManager::CancelAllDialog();
    WeaponShopSceneController::SetProgress(WeaponShop::Prank);
    WeaponShopSceneController::SaveTimePeriod();
    SceneCamera::ShakeScreen(hitWallShakeForce, SHAKE_DURATION);
    AudioManager::PlaySound(hitWallSound);

    ScenePlayer::EnablePlayerControl(false, this);
    // Begun without a length, because the talk may take any time. The end of the dialogue ends it
    // below.
    Begin(isPlayerDown, [this] {
        GetPlayerUp();
        GiveControlBack();
    });
    ScenePlayer::playerControl->ApplyForceToPlayer(hitWallReboundForce);
    ScenePlayer::playerControl->TriggerPlayerAnimation(hitWallTrigger);
    co_await Seconds(waitToPeelTime);
    SetWallTrigger("peel");
    co_await Seconds(waitToGetUpTime);

    if (talkAboutStickerNpc) {
        // A recover trigger still pending from earlier would get the player up at the wrong
        // moment.
        ScenePlayer::playerControl->ResetAnimationTrigger(recoverTrigger);
        talkAboutStickerNpc->PerformNextDialog();
        DialogManager::OnDialogEnd({this, [this] { isPlayerDown.End(); }});
    } else {
        // With nobody to talk, the player gets up now, and the state begins anew with a length of
        // 2 and an end that only returns control. With the default waits that is 3 + 4 + 2 = 9
        // seconds after the bump.
        GetPlayerUp();
        Begin(isPlayerDown, 2, [this] { GiveControlBack(); });
    }
}

void IdTunnelPrank::GetPlayerUp() {
    if (!ScenePlayer::playerControl) return;
    ScenePlayer::playerControl->TriggerPlayerAnimation(recoverTrigger);
    ScenePlayer::playerControl->FaceDirection(Direction::Down);
}

void IdTunnelPrank::GiveControlBack() { ScenePlayer::EnablePlayerControl(true, this); }

REGISTER_COMPONENT(IdTunnelPrank,
                   FIELDS(scriptEnabled, hitWallReboundForce, upwardVelocityThreshold, hitWallSound, hitWallShakeForce, hitWallTrigger, recoverTrigger,
                          talkAboutStickerNpc, waitToPeelTime, waitToGetUpTime),
                   OPERATIONS(SetEnabled))
