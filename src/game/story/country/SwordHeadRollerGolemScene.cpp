/*
 * Leads into the fight with the roller golem. StartScene works out which attempt this is: the
 * first two play the talk, whose actions loosen the cape, open the curtain and pose the golem, and
 * later ones go straight to EndScene. Either way EndScene gives back control, stores the attempt,
 * starts the fight and sets up what the sword head says during it. If the golem is already gone at
 * the start, the stage is cleared instead.
 */
#include "game/story/country/SwordHeadRollerGolemScene.h"

#include <algorithm>

#include "engine/animation/Animator.h"
#include "engine/core/Objects.h"
#include "engine/data/Register.h"
#include "game/characters/npc/NPC.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/sound/MusicChunk.h"
#include "game/dialog/DialogManager.h"
#include "game/enemies/creatures/RollerGolem.h"

void SwordHeadRollerGolemScene::FirstFrame() {
    Base::FirstFrame();
    ClearStageOfBeatenGolem();
}

Routine SwordHeadRollerGolemScene::ClearStageOfBeatenGolem() {
    // A golem that was beaten before goes in its own first frame.
    co_await EndOfFrame();
    // A golem that is still there needs its curtain for the scene.
    if (rollerGolem) co_return;
    if (curtainAnimator) curtainAnimator->object->Destroy();
    Objects::Destroy(deleteAtBossStart);
}

// There is no second half once the golem has been cut up.
bool SwordHeadRollerGolemScene::CanPlayScene() { return Base::CanPlayScene() && rollerGolem; }

void SwordHeadRollerGolemScene::StartScene() {
    if (!CanPlayScene()) return;
    // A value below 0 counts as no attempt, so the first is 1. With 2 stored this is the third,
    // and StillTalks is false. It is stored in EndScene, so leaving during the talk doesn't count.
    attempt = std::max(GetNPC()->GetCharacterInt(attemptKey), 0) + 1;
    if (!StillTalks()) {
        // This way skips Base::StartScene, so the mark is set here.
        hasPlayedOnce = true;
        return EndScene();
    }
    ScenePlayer::EnablePlayerControl(false, this);
    Base::StartScene();
    if (cameraFocusPoint) SceneCamera::SetCameraTarget(cameraFocusPoint);
}

void SwordHeadRollerGolemScene::PerformCustomAction(const std::string& anAction) {
    if (anAction == "looseCape") capeAnimator->SetTrigger("loose");
    else if (anAction == "fadeMusic") AudioManager::FadeOutMusic(0.5f);
    else if (anAction == "openCurtain") OpenCurtain();
    else if (anAction == "rollerGolemPose") rollerGolem->object->GetBelow<Animator>()->SetTrigger("pose");
}

void SwordHeadRollerGolemScene::OpenCurtain() {
    curtainAnimator->SetTrigger("open");
    // The player looks at the curtain, while the camera goes on to the golem if it has a focus
    // point.
    if (ScenePlayer::playerControl) ScenePlayer::playerControl->FacePosition(curtainAnimator->Position());
    GetNPC()->UndarkenScreenExceptCharacters();
    if (golemFocusPoint) SceneCamera::SetCameraTarget(golemFocusPoint);
}

void SwordHeadRollerGolemScene::EndScene() {
    ScenePlayer::EnablePlayerControl(true, this);
    SceneCamera::SetCameraTargetToPlayer();
    npc->SetCharacterInt(attemptKey, attempt);
    StartFight();

    // Has to come before the new lines below, or it would cancel them as well.
    DialogManager::CancelAllDialog();
    // The sword head's shouts are seen however far the fight has taken the player from him.
    DialogManager::OverrideBubbleOffscreenDistance(999);
    if (StillTalks()) npc->SayDialogAsynchSequence(duringFightDialogKey);
    npc->SetAnimTrigger("fiddleWithRemote");
    // The second attempt has both the shouts and this group; from the third on the shouts are
    // dropped and a notice line is performed at once.
    if (attempt >= 2) npc->SetNoticeDialogGroup(secondAttemptNoticeDialogs);
    // He usually waits until somebody has time to listen, and that would be after the fight.
    if (!StillTalks()) npc->PerformNoticeDialog();
    // He can't be talked to during the fight; SwordHeadPostRollerGolemScene allows it again.
    npc->canInteract = false;
    Base::EndScene();
}

void SwordHeadRollerGolemScene::StartFight() {
    // Opening it in the talk only animates it, and later attempts skip even that, so what is left
    // of it goes here.
    if (const Ref<Hittable> curtain = curtainAnimator->Get<Hittable>()) curtain->Kill();
    rollerGolem->aggro = true;
    rollerGolem->hittable = true;
    Objects::Destroy(deleteAtBossStart);
    bossMusic->Play();
}

void SwordHeadRollerGolemScene::Disabled() {
    // The distance is set on the shared DialogManager, so it would outlast this scene if the
    // player left in the middle of the fight.
    DialogManager::ClearOverrideBubbleOffscreenDistance();
    Base::Disabled();
}

REGISTER_COMPONENT(SwordHeadRollerGolemScene, FIELDS(curtainAnimator, rollerGolem, bossMusic, capeAnimator, duringFightDialogKey, cameraFocusPoint,
                                                     golemFocusPoint, deleteAtBossStart, attemptKey, secondAttemptNoticeDialogs))
