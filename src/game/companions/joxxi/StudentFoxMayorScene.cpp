/*
 * Directs the scene on the square in which the town votes for Joxxi, in versions that differ in
 * their lines and in how she ends up. StartScene holds the partners, music and guitar player;
 * GetNextPoint picks the lines, and PerformCustomAction turns the actions named in them into
 * camera moves, animations and cheers. SetEndValues undoes the holds and writes the outcome: in
 * the Normal version she leaves the party as mayor, in the Shattered and AlreadyMayor versions she
 * travels on with the player. It is reached by an action or through EndScene, and works once.
 */
#include "game/companions/joxxi/StudentFoxMayorScene.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "game/characters/npc/NPC.h"
#include "game/characters/party/PartnerManager.h"
#include "game/characters/paths/WaypointNodePath.h"
#include "game/companions/joxxi/StudentFox.h"
#include "game/companions/joxxi/StudentFoxMayorSceneTrigger.h"
#include "game/companions/joxxi/StudentFoxMayorVoters.h"
#include "game/core/input/HapticsController.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/TextBubble.h"
#include "game/interface/screens/PauseController.h"
#include "game/save/AchievementController.h"
#include "game/save/StoryValues.h"

void StudentFoxMayorScene::AuthoringDefaults() {
    Base::AuthoringDefaults();
    sceneKey = "StudentFoxMayorScene";
    startingDialogKey = "mayorNormalStart";
}

// Prefers the Joxxi who walks with the player and falls back on the scene's own character, then
// keeps what it found. The result is null if neither is a StudentFox. Several methods call this
// once and then use the studentFox field directly.
Ref<StudentFox> StudentFoxMayorScene::GetStudentFox() {
    if (!studentFox) studentFox = PartnerManager::GetCurrentPartnerNPC("StudentFox").As<StudentFox>();
    if (!studentFox) studentFox = GetNPC().As<StudentFox>();
    return studentFox;
}

void StudentFoxMayorScene::StartScene() {
    // Comes before the partners are held, since they are released in SetEndValues, which a scene
    // that never starts wouldn't bring about.
    if (!CanPlayScene()) return;
    PartnerManager::EnablePartnerAgency(false, this);
    if (GetStudentFox()) {
        studentFox->currentMoveSpeed = 0.5f;
        studentFox->StopFollowing();
        studentFox->EnableCollider(false);
        AudioManager::MuteMusic(5);
        // Begin is handed the unmuting together with the start of the muting, and SetEndValues
        // makes the matching call to End.
        Begin(isMusicMuted, [] { AudioManager::UnmuteMusic(3); });
        if (guitarPlayer) guitarPlayer->SetBool("playing", false);
        if (sceneTrigger) sceneTrigger->object->Destroy();
        PauseController::SetCherub("Joxxi");
    }
    Base::StartScene();
}

NextPoint StudentFoxMayorScene::GetNextPoint(const std::string& point) {
    if (point == "mayorNormalStart" || point == "mayorShatteredStart") return {"mayorGrampsInterlude"};
    if (point == "mayorGrampsInterlude") return {version == Version::Shattered ? "mayorShatteredPostGramps" : "mayorNormalPostGramps"};
    if (point == "alreadyMayorShatteredStart") {
        // Both replies begin with "alreadyMayorShatteredProtect", so the prefix check below leads
        // either one on to the same line. This way skips the interlude with Gramps and the vote.
        if (GetNPC()->GetCharacterOptionResult(point) != 0) return {"alreadyMayorShatteredProtectNoPromises"};
        return {"alreadyMayorShatteredProtect", [] {
                    // The achievement takes kindness three times: in the library, at the machine,
                    // where StudentFoxMachine2Scene sets the flag, and with the promise given
                    // here.
                    if (!Story::niceToJoxxiInLibrary || !Story::niceToJoxxiAtMachine) return;
                    AchievementController::UnlockAchievement(AchievementController::BeNiceToJoxxi);
                }};
    }
    if (point.starts_with("alreadyMayorShatteredProtect")) return {"mayorShatteredPostGramps"};
    return {};
}

// ---- What happens on the square. ----

void StudentFoxMayorScene::PerformCustomAction(const std::string& anAction) {
    // Puts an action off until the lines before it have been read. Actions that don't go through
    // it, such as the cheer and the breaking rock, happen as soon as they are named.
    const auto afterLine = [this](std::function<void()> action) { DialogManager::AddActionTrigger({this, std::move(action)}); };
    if (anAction == "cameraToTownsfolk") {
        afterLine([this] { SceneCamera::SetCameraTarget(mainCameraTarget); });
    } else if (anAction == "cameraToGrampsNote") {
        afterLine([this] { SceneCamera::SetCameraTarget(grampsInterludeCameraTarget); });
    } else if (anAction == "cameraReturn") {
        afterLine([] { SceneCamera::SetCameraTargetToPlayer(); });
    } else if (anAction == "joxxiNoteReact") {
        afterLine([this] {
            GetStudentFox()->SpawnNoticeEffect();
            studentFox->SetAnimState("StudentFoxMayorScene2");
        });
    } else if (anAction == "joxxiNoteReset") {
        afterLine([this] {
            GetStudentFox()->SetAnimState("StandLook");
            studentFox->SetExpression("shock");
        });
    } else if (anAction == "voteForJoxxi") {
        afterLine([this] { VoteForJoxxi(); });
    } else if (anAction == "setEndValues") {
        // Her last words are for the player, who may have been out of the picture while the town spoke.
        if (!SceneCamera::IsPointInCamera(GetPlayer()->Position())) SceneCamera::SetCameraTargetToPlayer();
        afterLine([this] { SetEndValues(); });
    } else if (anAction == "clerkAnimContinue") {
        afterLine([this] { ramenClerkAnim->SetTrigger("continue"); });
    } else if (anAction == "joxxiCheer") {
        Cheer();
    } else if (anAction == "rockBreakOff") {
        BreakRock();
    } else if (anAction == "joxxiGiveInstructionsPath" && joxxiPreFollowPath) {
        GetStudentFox()->GetNpcAnimator()->CrossFade("FollowWalk");
        studentFox->NavigatePath(joxxiPreFollowPath);
        // She talks on her way, and whoever reads slowly would lose sight of her.
        if (!SceneCamera::CameraTargetNotPlayer()) SceneCamera::SetCameraTarget(studentFox->object);
    }
}

// Voters without a "RaisedHand" child are passed over. VoteForJoxxi puts the hands up and
// LetTownsfolkGo takes them down.
static void RaiseHand(const PersistentDialog& voter, bool isUp) {
    if (const Ref<Object> hand = voter.object->Child("RaisedHand")) hand->SetActive(isUp);
}

void StudentFoxMayorScene::VoteForJoxxi() {
    const std::string vote = "npc.StudentFox.dialogPoint.mayorGrampsInterludeTownsfolkVote";
    for (const Ref<PersistentDialog>& each : otherSubjects) {
        // Comes before the check for the picture, so those outside it vote as well, only without
        // words.
        RaiseHand(*each, true);
        // In an upright picture there is only room for the words of those who are in it.
        if (!TextBubble::IsNoticeable(each->object)) continue;
        const std::string& name = each->object->GetName();
        const bool knowsHerName = name == "ShadyDoctor" || name == "EyepatchHomeowner";
        // The suffix picks the line: "ShadyDoctor" says the one ending in Vote2, a voter with
        // another name the one ending in Vote1.
        each->PerformAsynchDialogRaw(vote + (knowsHerName ? "2" : "1"), 3, true, false);
    }
    if (GetStudentFox()) studentFox->PerformAsynchDialogRaw("npc.StudentFox.dialogPoint.mayorGrampsInterludeJoxxiVote", 3, true, false);
    SetAnimState("StudentFoxMayorScene3");
}

void StudentFoxMayorScene::Cheer() {
    // The number completes the dialog key, so "RamenRegular" says the line ending in Cheer1.
    // Townsfolk whose names aren't listed stay silent.
    static const std::map<std::string, const char*> cheers{{"ShadyDoctor", "5"}, {"RamenRegular", "1"}, {"BackalleyDude", "2"}, {"EyepatchHomeowner", "4"}};
    for (const Ref<PersistentDialog>& each : otherSubjects) {
        const auto found = cheers.find(each->object->GetName());
        if (found == cheers.end()) continue;
        each->PerformAsynchDialogRaw(std::string("npc.StudentFox.dialogPoint.mayorShatteredJoxxiCheer") + found->second, 2.5f, true, false);
    }
}

void StudentFoxMayorScene::BreakRock() {
    rockChunkAnim->CrossFade("BreakOff");
    shadyDoctorAnim->CrossFade("ShadyDoctorDotEyesCloseCoatStay");
    GetStudentFox()->SetExpression("shock");
    HapticsController::PerformHaptic(0.4f);
}

// ---- Its end. ----

void StudentFoxMayorScene::EndScene() {
    SetEndValues();
    Base::EndScene();
}

void StudentFoxMayorScene::SetEndValues() {
    // The action and EndScene both come here, and the action may still be queued. The exchange
    // clears the flag on the first call, so the second changes nothing.
    if (!std::exchange(setEndValuesOnce, false)) return;
    if (version == Version::Normal) StayAsMayor();
    if (version == Version::Shattered || version == Version::AlreadyMayor) GoOnTogether();
    if (version != Version::Normal) Story::townsfolkInLibrary = true;
    PartnerManager::EnablePartnerAgency(true, this);
    LetTownsfolkGo();
    ScenePlayer::EnablePlayerControl(true);
    SceneCamera::SetCameraTargetToPlayer();
    // Called even if StartScene found no Joxxi and so never made the call to Begin.
    isMusicMuted.End();
    if (guitarPlayer) guitarPlayer->SetBool("playing", true);
    Story::regainPartners = false;
}

void StudentFoxMayorScene::StayAsMayor() {
    Story::joxxiMachine = JoxxiMachine::JoxxiIsMayor;
    // Her own state is set before she is taken out of the party, because GetStudentFox looks for
    // her there first.
    if (GetStudentFox()) {
        studentFox->SetPartner(false);
        studentFox->EnableCollider(true);
        studentFox->canInteract = true;
    }
    PartnerManager::RemovePartner("StudentFox");
}

void StudentFoxMayorScene::GoOnTogether() {
    // The story moves on even if no StudentFox is found; only the steps on her object are skipped.
    Story::joxxiMachine = JoxxiMachine::JoxxiTravels;
    if (GetStudentFox()) {
        studentFox->SetPartner(true);
        studentFox->FollowTarget();
        studentFox->canInteract = true;
    }
    Story::befriendedJoxxi = true;
}

void StudentFoxMayorScene::LetTownsfolkGo() {
    for (const Ref<PersistentDialog>& each : otherSubjects) {
        each->canInteract = true;
        RaiseHand(*each, false);
        // Not every voter has a face that can turn, so the others only get their talk back and
        // their hand lowered.
        if (const Ref<ExpressionDialog> face = each.As<ExpressionDialog>()) face->SetLookTarget("player");
    }
    GetNPC()->canInteract = true;
    // The voters component is looked for above this object, and without one nobody is sent home.
    if (const Ref<StudentFoxMayorVoters> voters = object->GetAbove<StudentFoxMayorVoters>()) voters->GoHome();
}

REGISTER_COMPONENT(StudentFoxMayorScene, FIELDS(version, studentFox, mainCameraTarget, grampsInterludeCameraTarget, endWooSubject, sceneTrigger,
                                                joxxiPreFollowPath, rockChunkAnim, shadyDoctorAnim, ramenClerkAnim, guitarPlayer))
