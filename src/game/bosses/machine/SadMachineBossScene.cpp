/*
 * Runs the talk before the fight and then hands over to the boss. StartScene takes control from
 * the player and the companions and lines them up. GetNextPoint chooses the lines by the number of
 * earlier talks and by who is present, while PerformCustomAction carries out what the dialog asks
 * for by name. EndScene counts the talk and starts a wait, after which control returns, the
 * companions are removed and the fight is enabled.
 */
#include "game/bosses/machine/SadMachineBossScene.h"

#include "engine/animation/Animator.h"
#include "engine/audio/Mixer.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "game/bosses/machine/BunCrusher.h"
#include "game/bosses/machine/SadMachineBoss.h"
#include "game/bosses/machine/SadMachineClaw.h"
#include "game/characters/npc/NPC.h"
#include "game/characters/party/PartnerManager.h"
#include "game/companions/rodazu/TutorialBun.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/sound/MusicChunk.h"
#include "game/dialog/DialogManager.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"

namespace {

bool IsRivizHere() { return PartnerManager::IsCurrentPartner("ExploreFriend"); }

/// Puts the companions beside the player: the view is raised, and wouldn't show them behind him.
void LineUpPartners() {
    Vector3 place = ScenePlayer::player->Position();
    for (const Ref<NPC>& each : PartnerManager::GetCurrentPartnerNPCs()) {
        // Moved before it is used, so the companions get places 1.4, 2.8, 4.2 and so on along x
        // from the player.
        place += Vector3(1.4f, 0);
        each->StopFollowing();
        each->MoveTowardsAndStop(place);
    }
}

void PlayerFacesUp() { ScenePlayer::playerControl->FaceDirection(Direction::Up); }
}

// A Rodazu who is set but whose object is inactive in the scene counts as absent.
bool SadMachineBossScene::IsBunHere() const { return tutorialBun && tutorialBun->object->IsActiveInScene(); }

// ---- The conversation. ----

void SadMachineBossScene::StartScene() {
    // Checked before control is taken away: a scene that doesn't start wouldn't reach the step
    // that gives it back.
    if (!CanPlayScene()) return;
    ScenePlayer::EnablePlayerControl(false, this);
    PartnerManager::EnablePartnerAgency(false, this);
    PlayerFacesUp();
    Base::StartScene();
    // Companions who have only now been made mustn't run about either.
    PartnerManager::EnablePartnerAgency(false, this);
    LineUpPartners();
    PartnerManager::PartnersFaceDirection(Direction::Up);
    PartnerManager::SetPartnersLookTarget(partnerLookTarget);
    if (IsBunHere()) tutorialBun->FaceDirection(Direction::Up);
    SceneCamera::SetCameraAnimState("CameraUp", 4);
}

// The counter is raised in EndScene, so a talk broken off before that begins with the full version
// again.
void SadMachineBossScene::SayDialogOnSceneStart(bool) { SayDialog(Story::sadMachineBossDialogRepeat <= 0 ? startingDialogKey : "bossDialog1repeat"); }

// With neither Riviz nor Rodazu there, a first talk goes from bossDialog1 through bossDialog1b and
// bossDialog1c to bossDialog2. After one finished talk it goes from bossDialog1repeat through
// bossDialog1repeat2 to bossDialog1repeat3, and after two or more from bossDialog1repeat straight
// to bossDialog1repeatLoop3. A point without a rule gives an empty result.
NextPoint SadMachineBossScene::GetNextPoint(const std::string& point) {
    const int visits = Story::sadMachineBossDialogRepeat;
    // BunAside turns the player down, so the points made with this turn him up to the machine
    // again.
    const auto facingIt = [](const char* next) { return NextPoint(next, PlayerFacesUp); };
    if (point == "bossDialog1") return IsRivizHere() && !SaveManager::PlayerUsedOldName() ? "bossDialog1aside" : "bossDialog1b";
    if (point == "bossDialog1aside") return "bossDialog1b";
    if (point == "bossDialog1b" || point == "bossDialog1repeat") return IsBunHere() ? BunAside() : AfterTheAsides();
    if (point == "bossDialog1aside2") return "bossDialog1aside2b";
    if (point == "bossDialog1aside2b") return AfterTheAsides();
    if (point == "bossDialog1c") return facingIt(IsRivizHere() ? "bossDialog1removePartner" : "bossDialog2");
    if (point == "bossDialog1removePartner") return "bossDialog2";
    if (point == "bossDialog1repeat2") {
        if (IsRivizHere()) return facingIt("bossDialog1repeatRemovePartner");
        return facingIt(visits == 1 ? "bossDialog1repeat3" : "bossDialog1repeatLoop3");
    }
    if (point == "bossDialog1repeatRemovePartner") return visits == 1 ? "bossDialog1repeat3" : "bossDialog1repeatLoop3";
    return {};
}

// Joins the paths with and without Rodazu. Riviz matters only from the third talk on, because
// bossDialog1c and bossDialog1repeat2 ask about her themselves when they are left.
NextPoint SadMachineBossScene::AfterTheAsides() {
    const int visits = Story::sadMachineBossDialogRepeat;
    if (visits <= 0) return "bossDialog1c";
    if (visits == 1) return "bossDialog1repeat2";
    return IsRivizHere() ? "bossDialog1repeatRemovePartner" : "bossDialog1repeatLoop3";
}

NextPoint SadMachineBossScene::BunAside() {
    const auto lookAtBun = [this] {
        ScenePlayer::playerControl->FaceDirection(Direction::Down);
        // Asked again because this runs later than the check in GetNextPoint.
        PartnerManager::SetPartnersLookTarget(tutorialBun ? tutorialBun->object : nullptr);
        PartnerManager::PartnersFaceDirection(Direction::Down);
        PartnerManager::PartnerAnimState("ExploreFriend", "SadMachineBossRodazuLook");
        SaveManager::SetKnowsPlayerIsImmortal("TutorialBun", 2);
    };
    // The point's action only registers lookAtBun; when the turn happens is left to DialogManager.
    return {"bossDialog1aside2", [this, lookAtBun] { DialogManager::AddActionTrigger({this, lookAtBun}); }};
}

void SadMachineBossScene::PerformCustomAction(const std::string& anAction) {
    Base::PerformCustomAction(anAction);
    if (anAction == "grabPartner") return GrabPartner();
    if (anAction == "bunAttack") return AttackBun();
    if (anAction == "playerFaceUp") return PlayerFacesUp();
    if (anAction == "stopMusic") return AudioManager::StopMusic();
    if (anAction == "windDownMusic") return ChangeMix(windDownAudioSnapshot, windDownTime);
    // All three names start the chunk, and the two musicOff ones then change its mix as well. Any
    // other name is done here.
    if (anAction != "startMusic" && anAction != "musicOff1" && anAction != "musicOff2") return;
    if (musicChunk) musicChunk->Play();
    if (anAction == "musicOff1") ChangeMix(off1Snapshot, 0.25f);
    if (anAction == "musicOff2") ChangeMix(off2Snapshot, 1);
}

void SadMachineBossScene::ChangeMix(const Ref<MixerSnapshot>& snapshot, float seconds) {
    if (!snapshot) return;
    snapshot->TransitionTo(seconds);
    // The action given here runs when isMixChanged ends, as it does in WaitToStartBossFight.
    // Without a snapshot there is nothing to undo, hence the early return.
    Begin(isMixChanged, [] { AudioManager::ClearAudioMixerSnapshot(); });
}

// ---- Who disturbs it. ----

void SadMachineBossScene::GrabPartner() {
    // Set before the checks, so the story counts her as grabbed even if she or the claw is
    // missing.
    Story::rivizGrabbed = true;
    const Ref<NPC> riviz = PartnerManager::GetCurrentPartnerNPC("ExploreFriend");
    if (!riviz || !clawPrefab) return;
    // Made far away; Init then moves it to her position.
    const Ref<SadMachineClaw> claw = Instantiate(clawPrefab, Vector3(-9999, -9999));
    // Holds its own reference to her, since it is called after this method has returned.
    const auto takeAway = [riviz] {
        PartnerManager::PartnerSayAsynch("ExploreFriend", "sadMachineClawGrab");
        PartnerManager::PartnerAnimTrigger("ExploreFriend", "clawGrab");
        // Otherwise others would still take her for a companion.
        riviz->SetPartner(false);
    };
    claw->Init(riviz->object, {this, takeAway});
}

void SadMachineBossScene::AttackBun() {
    // The flag is set only when Rodazu is present, so a call in his absence doesn't use up the one
    // strike.
    if (!IsBunHere() || std::exchange(bunAttackStarted, true)) return;
    Story::bunCrushed = true;
    Story::assessBunSpawn = true;
    // The machine cuts its own line short when it strikes, so the player can't skip ahead.
    DialogManager::SetAllowTextSkip(false, this);
    BunAttackEnumerator();
}

Routine SadMachineBossScene::BunAttackEnumerator() {
    tutorialBun->Move(0, 1);
    co_await Seconds(1);
    // Skipping is locked since AttackBun. The crusher's hit unlocks it through OnBunHit; without a
    // crusher that has to happen here, or the lock would stay.
    if (bunCrusher) bunCrusher->Crush(this);
    else DialogManager::SetAllowTextSkip(true, this);
}

void SadMachineBossScene::OnBunHit() {
    if (tutorialBun) tutorialBun->object->Destroy();
    PartnerManager::ResetPartnersLookTarget();
    PartnerManager::PartnerAnimTrigger("ExploreFriend", "continue");
    DialogManager::SetAllowTextSkip(true, this);
    // The hit moves the dialog on in place of the player, who couldn't skip until now.
    DialogManager::Next();
}

// ---- The fight. ----

void SadMachineBossScene::Disabled() {
    Base::Disabled();
    // If the talk's end was interrupted, it plays again.
    endAnimStarted = false;
}

void SadMachineBossScene::EndScene() {
    // A second call during the wait would count the talk twice and start the fight twice.
    if (std::exchange(endAnimStarted, true)) return;
    GetNPC()->canInteract = false;
    SetAnimTrigger("fightStart");
    AudioManager::StopMusic();
    Story::sadMachineBossDialogRepeat = Story::sadMachineBossDialogRepeat + 1;
    if (console) console->hittable = true;
    WaitToStartBossFight();
}

Routine SadMachineBossScene::WaitToStartBossFight() {
    // With the defaults control returns about 6.5 s after the talk, and the boss music follows 1 s
    // later, at about 7.5 s.
    co_await Seconds(waitToStartBossFight);
    Base::EndScene();
    ScenePlayer::EnablePlayerControl(true, this);
    SceneCamera::SetCameraAnimState("Idle", 1);
    GameController::ClearPlayerDeathScenes();
    PartnerManager::DestroyPartnerObjects();
    PartnerManager::ClearPartners();
    sadMachineBoss->EnableFight();
    // Ended before the boss music starts, which would otherwise play through the mix of the talk.
    isMixChanged.End();
    co_await Seconds(bossMusicDelay);
    if (bossMusic) bossMusic->Play();
}

REGISTER_COMPONENT(SadMachineBossScene, FIELDS(sadMachineBoss, waitToStartBossFight, partnerLookTarget, clawPrefab, tutorialBun, bunCrusher, musicChunk,
                                               off1Snapshot, off2Snapshot, windDownAudioSnapshot, windDownTime, bossMusicDelay, bossMusic, console))
