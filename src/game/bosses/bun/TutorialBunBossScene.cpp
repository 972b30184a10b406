/*
 * Runs the talk before the fight and hands over to the boss when it ends. StartScene takes control
 * from the player and frames everyone with a temporary camera target. GetNextPoint picks the next
 * line from the one before, and the saved kill count decides between the long first talk and a
 * single line for later rounds. PerformCustomAction registers StartBossFight with the dialog
 * manager, and StartBossFight gives up the camera target and returns control.
 */
#include "game/bosses/bun/TutorialBunBossScene.h"

#include <algorithm>

#include "engine/core/Instantiate.h"
#include "engine/core/Objects.h"
#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/bosses/bun/BunBoss.h"
#include "game/characters/npc/NPC.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/player/Player.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/dialog/DialogManager.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"

void TutorialBunBossScene::FirstFrame() {
    if (GetNPC()) npc->SetNoticeDialogGroup("NO_NEW_DIALOG");
}

void TutorialBunBossScene::StartScene() {
    if (!CanPlayScene()) return;
    ScenePlayer::EnablePlayerControl(false, this);
    ShowAll();
    Base::StartScene();
}

void TutorialBunBossScene::ShowAll() {
    Box all{GetNPC()->Position(), {}};
    all.Include(ScenePlayer::player->Position());
    for (const char* partner : {"ExploreFriend", "StudentFox"}) {
        if (!IsHere(partner)) continue;
        // Who is still on the way will stop behind the player.
        const Vector3 way = PartnerManager::GetPartnerObject(partner)->Position() - ScenePlayer::player->Position();
        // Caps the offset at 3: a companion 12 away gives the factor 0.25 and counts as 3 away,
        // one 2 away gives 1 and counts where he stands.
        all.Include(ScenePlayer::player->Position() + way * std::min(1.0f, 3 / way.Length()));
    }
    const Ref<Object> target = Instantiate(GameController::cameraTargetPrefab, all.center, {}, object->Parent());
    SceneCamera::SetCameraTarget(target);
    // The target lives until areAllShown ends, which StartBossFight brings about; by then it may
    // be gone already, hence the test.
    Begin(areAllShown, [target] {
        if (target) target->Destroy();
    });
}

void TutorialBunBossScene::SayDialogOnSceneStart(bool) {
    // From the second round on she only counts.
    SayDialog(Story::bunBossKillCount > 0 ? GetNextPoint("").point : startingDialogKey);
}

NextPoint TutorialBunBossScene::GetNextPoint(const std::string& point) {
    const int kills = Story::bunBossKillCount;
    if (kills > 0) {
        // One kill gives "round2", two give "round3", three or more give "roundX"; with the suffix
        // this makes for example "round2alone".
        const std::string round = kills < 3 ? std::to_string(kills + 1) : "X";
        return "round" + round + (Story::killedByBunWithRiviz ? "withRiviz" : "alone");
    }
    if (point == "intro") return startingDialogKey;
    if (point == "bossPreDialog1") return SaveManager::PlayerUsedOldName() ? "bossPreDialog1OldName" : "bossPreDialog1NewName";
    if (point == "bossPreDialog1OldName" || point == "bossPreDialog1NewName") return "bossPreDialog2";
    if (point == "bossPreDialog2") return IsRivizHere() ? "bossPreDialog2Riviz" : IsJoxxiHere() ? "bossPreDialog2Joxxi" : "bossPreDialog2Alone";
    // Has to follow the exact test for "bossPreDialog2", or this prefix would catch that line too
    // and skip the one about the companions.
    if (point.starts_with("bossPreDialog2")) return "bossPreDialog3";
    return {};
}

bool TutorialBunBossScene::IsHere(const char* partner) const {
    const Ref<Object> friend_ = PartnerManager::IsCurrentPartner(partner) ? PartnerManager::GetPartnerObject(partner) : nullptr;
    return friend_ && partnerHereArea && partnerHereArea->Bounds().Contains(friend_->Position());
}

void TutorialBunBossScene::PerformCustomAction(const std::string& anAction) {
    if (anAction == "startBossFightOnDialogEnd") DialogManager::AddActionTrigger({this, &TutorialBunBossScene::StartBossFight});
}

void TutorialBunBossScene::StartBossFight() {
    areAllShown.End();
    ScenePlayer::EnablePlayerControl(true, this);
    PartnerManager::SetPartnersInteractive(false);
    boss->aggro = true;
    // During the fight the player can't talk to her: his key strikes. BunBoss allows it again when she is beaten.
    npc->canInteract = false;
    // The exchange clears the flag, so a later start of the fight leaves these objects alone.
    if (std::exchange(enableOnFightStartOnce, false)) {
        Objects::SetActive(enableOnFightStart, true);
    }
    PartnerManager::EnableStudentFoxFarFollow(true);
}

REGISTER_COMPONENT(TutorialBunBossScene, FIELDS(boss, partnerHereArea, enableOnFightStart))
