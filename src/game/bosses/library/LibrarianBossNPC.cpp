/*
 * Leads the talk before and after the librarian's fight and hands over to LibraryBoss in between.
 * When she notices the player, she speaks after a while unless he does so first; GetNextPoint
 * chooses the lines, and PerformCustomAction turns actions named in them into steps such as
 * AnnounceFight. FinishLibraryEyeIntro starts the fight and disables this component.
 * EndBossFightWithDialog takes the player's control, and ReEnablePlayerAfterDrop gives it back.
 * The number of the attempt and BossFightOver are saved, while haveNotClosedGame, canInteract and
 * holdingPlayer steer the talk at hand.
 */
#include "game/bosses/library/LibrarianBossNPC.h"

#include <algorithm>

#include "engine/animation/Animator.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "game/bosses/library/LibrarianQuestionPool.h"
#include "game/bosses/library/LibraryBoss.h"
#include "game/characters/npc/Companion.h"
#include "game/characters/party/PartnerManager.h"
#include "game/companions/joxxi/StudentFox.h"
#include "game/companions/joxxi/StudentFoxLibraryDeathController.h"
#include "game/companions/party/ShatteredPartnerDeathController.h"
#include "game/core/camera/ColorCurve.h"
#include "game/core/camera/FollowPlayer.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/ScreenEffects.h"
#include "game/core/sound/AudioManager.h"
#include "game/dialog/DialogManager.h"
#include "game/save/AchievementController.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"

Ref<LibraryBoss> LibrarianBossNPC::GetBoss() { return Get<LibraryBoss>(); }

Ref<Companion> LibrarianBossNPC::GetJoxxi() {
    // The companion set in the scene goes before the one in the party. There may be neither, so
    // callers test the result.
    return partnerStudentFox ? partnerStudentFox : PartnerManager::GetCurrentPartnerNPC("StudentFox").As<Companion>();
}

void LibrarianBossNPC::FirstFrame() {
    Base::FirstFrame();
    // Anything below 1 counts as the first try. FinishLibraryEyeIntro saves the number plus one:
    // after the fourth fight it is 5, more than MAX_FIGHT_ATTEMPTS, and BeginIntro lets her give
    // up.
    fightAttempt = std::max(GetCharacterInt("FightAttempt"), 1);
    EnableRegainCharacters();
}

// This is also an operation that can be called from outside, hence the flag that lets it work
// once. The world is tested first, so a call in the mended world doesn't use the flag up.
void LibrarianBossNPC::EnableRegainCharacters() {
    // Saves from the mended world may still know of waiting friends.
    if (!Story::worldShattered || !std::exchange(enableRegainCharactersOnce, false)) return;
    const auto enable = [this](const Ref<Companion>& lost, bool& waits) {
        // Older saves also know of some who have long gone along again.
        if (!lost || PartnerManager::IsCurrentPartner(lost->GetCharacterName())) return;
        // The common flag is set along with the friend's own. It keeps IsAllOver false and sends
        // BeginIntro to GiveUp, even if the fight has long been won.
        if (lost->AwaitPlayer(WAITS_BELOW + lost->GetCharacterName())) partnerBossFightRegainScene = waits = true;
    };
    enable(regainExploreFriend, partnerBossFightRegainSceneRiviz);
    enable(regainStudentFox, partnerBossFightRegainSceneJoxxi);
}

// ---- Meeting her. ----

void LibrarianBossNPC::OnNoticePlayer() {
    Base::OnNoticePlayer();
    AudioManager::PlaySound(GetNoticeSoundEffect());
    // A kinematic body isn't pushed by collisions. FinishLibraryEyeIntro makes it dynamic for the
    // fight.
    Get<Body>()->kind = Body::Kind::Kinematic;
    noSlashArea->SetActive(true);
    if (IsAllOver()) {
        GetBoss()->OnFightOver();
        canInteract = true;
    } else if (std::exchange(startSceneOnce, false)) {
        speakFirstRoutine = SpeakFirst();
    }
    for (const Ref<NPC>& each : PartnerManager::GetCurrentPartnerNPCs()) AddOtherSubject(each);
    for (const Ref<Companion>& each : {regainExploreFriend, regainStudentFox}) {
        if (each) AddOtherSubject(each);
    }
}

// Lets her begin after three seconds, once no dialog is running. If the player speaks to her in
// the meantime, OnInteract sets interactBeforeSceneStart, and she doesn't start the same talk a
// second time.
Routine LibrarianBossNPC::SpeakFirst() {
    waitToStartScene = true;
    interactBeforeSceneStart = false;
    co_await Seconds(3);
    // Somebody else may be speaking to him.
    while (DialogManager::IsDialogRunning()) co_await NextFrame();
    waitToStartScene = false;
    if (!interactBeforeSceneStart) StartDialog();
}

void LibrarianBossNPC::OnLoosePlayer() {
    Base::OnLoosePlayer();
    LetJoxxiGo();
    // He has left by the door. When he comes back, she begins again, even if she had announced the fight.
    speakFirstRoutine.Stop();
    waitToStartScene = false;
    startSceneOnce = true;
    // AnnounceFight sets canInteract to false and changes the colours of the screen, so finding it
    // false here means that the colours have to go back too.
    if (!std::exchange(canInteract, true)) ScreenEffects::ChangeColor(GetBoss()->usualColorCurve, 1, 0.5f);
}

void LibrarianBossNPC::LetJoxxiGo() {
    const Ref<Companion> joxxi = GetJoxxi();
    if (!joxxi) return;
    joxxi->EnableNpcAgency(true);
    // She also holds herself back until she has landed, and hasn't jumped at once.
    joxxi->EnableNpcAgency(true, &*joxxi);
}

void LibrarianBossNPC::OnInteract() {
    if (waitToStartScene) interactBeforeSceneStart = true;
    Base::OnInteract();
}

// While she holds the player, the place where he will be put down stands in for him.
Ref<Object> LibrarianBossNPC::GetPlayerLookAtTarget() { return holdingPlayer ? playerReleasePoint : GetPlayer(); }

void LibrarianBossNPC::SetLookTarget(Ref<Object> aTarget) {
    if (const Ref<FollowPlayer> eyes = object->GetBelow<FollowPlayer>()) eyes->target = aTarget;
}

void LibrarianBossNPC::Disabled() {
    speakFirstRoutine.Stop();
    // A stopped SpeakFirst can't reset this itself. Left true, it would make OnInteract go on
    // noting an interaction for a scene that no longer comes.
    waitToStartScene = false;
    Base::Disabled();
}

// ---- What she says. ----

NextPoint LibrarianBossNPC::GetNextPoint(const std::string& point) {
    // An empty point means that a method doesn't know the line, and the next one is asked. A line
    // that neither AskToFight nor TalkAfterFight knows therefore leads to the questions if all is
    // over, and otherwise to BeginIntro. Once the fight is announced, canInteract is false and
    // BeginIntro is barred.
    const NextPoint next = AskToFight(point);
    if (!next.point.empty()) return next;
    const NextPoint after = TalkAfterFight(point);
    if (!after.point.empty()) return after;
    if (IsAllOver()) return AskOptions(librarianQuestionPool);
    return canInteract ? BeginIntro() : NextPoint();
}

// Follows her question up to the fight. With Riviz along and the first option chosen both times,
// the lines are bossIntro, bossIntroPolice, bossRivizInterlude, bossIntro2, bossIntro2Ok,
// bossIntro2OkAfter, bossIntro2No. Without a companion the interlude is left out.
NextPoint LibrarianBossNPC::AskToFight(const std::string& point) {
    const bool isReason = point == "bossIntroWhy" || point == "bossIntroPolice";
    // Set when an opening line from BeginIntro or GiveUp is reached. Until then bossIntro and
    // bossIntro2 get no answer here, and she starts over with an opening.
    if (haveNotClosedGame) {
        const int answer = GetCharacterOptionResult(point);
        // Whoever has walked away from her question hears it again.
        if ((point == "bossIntro" || point == "bossIntro2") && answer < 0) return point;
        if (point == "bossIntro") return answer == 1 ? "bossIntroPolice" : "bossIntroWhy";
        // If both companions are there, Riviz speaks and Joxxi's interlude is passed over, because
        // either interlude leads on to bossIntro2.
        if (isReason && PartnerManager::IsCurrentPartner("ExploreFriend")) return "bossRivizInterlude";
        if (isReason && PartnerManager::IsCurrentPartner("StudentFox")) return "bossJoxxiInterlude";
        if (point == "bossIntro2" && answer != 1) return "bossIntro2No";
        if (point == "bossIntro2") return {"bossIntro2Ok", [this] { LetJoxxiGo(); }};
        if (point == "bossIntro2Ok") return "bossIntro2OkAfter";
        if (point == "bossIntro2OkAfter") return "bossIntro2No";
    }
    return isReason || point == "bossRivizInterlude" || point == "bossJoxxiInterlude" ? "bossIntro2" : "";
}

NextPoint LibrarianBossNPC::BeginIntro() {
    const auto begin = [this] { haveNotClosedGame = true; };
    // Joxxi, who stayed on the balcony, jumps after the player only in the broken world, or if she is given as `partnerStudentFox`.
    // By the door she comes along with him. Only then goes the librarian on, whatever she has to say.
    const Ref<Companion> joxxi = GetJoxxi();
    // Joxxi counts as left behind when she is more than 8 units from the player.
    const bool joxxiFollows = joxxi && (partnerStudentFox || Story::worldShattered) && Distance(joxxi->Position(), GetPlayer()->Position()) > 8;
    if (joxxiIntroOnce && joxxiFollows && !partnerBossFightRegainScene) return {"bossIntroJoxxi", begin};
    // Waiting friends end the matter at once, whatever the number of the attempt.
    if (fightAttempt > MAX_FIGHT_ATTEMPTS || partnerBossFightRegainScene) return GiveUp();
    // Only 2, 3 and 4 get this far, so the lines needed are bossIntroAttempt2 to
    // bossIntroAttempt4.
    if (fightAttempt > 1) return {"bossIntroAttempt" + std::to_string(fightAttempt), begin};
    return {Story::enteredLibrary ? "bossIntro" : "bossIntroFromSurreal", begin};
}

// Ends the matter without a fight. The flag is copied into the callback, so that line and effect
// agree even if RegainPartners has cleared the member by then. The achievement is for using up her
// attempts, not for fetching friends.
NextPoint LibrarianBossNPC::GiveUp() {
    const bool friendsWait = partnerBossFightRegainScene;
    return {friendsWait ? "bossIntroPostLeaveFriends" : "bossIntroNoMoreAttempts", [this, friendsWait] {
                haveNotClosedGame = true;
                SaveFightOver();
                GetBoss()->OnFightOver();
                if (!friendsWait) AchievementController::UnlockAchievement(AchievementController::GorgaxPacifist);
            }};
}

bool LibrarianBossNPC::IsAllOver() { return IsBossFightOver() && !partnerBossFightRegainScene; }

// Both a won fight and GiveUp come through here, so BossFightOver doesn't tell whether she was
// beaten; EndBossFightWithDialog sets defeatedLibrarian for that.
void LibrarianBossNPC::SaveFightOver() {
    SetCharacterInt("BossFightOver", 1);
    SaveManager::SetInt("LibrarianBossDefeated", 1);
    SaveManager::EnableJoxxiMachineScene();
    justFinishedFight = true;
}

// Chains the lines after a won or abandoned fight. After a win in the broken world with Joxxi
// along: bossDefeated, bossPostFightDialog, bossPostFightDialogLetGo if the player is still held,
// bossPostFightDialogEndShatteredJoxxi, bossPostFightDialogEndShatteredAdvice. Without such a
// companion it stops at bossPostFightDialogEnd.
NextPoint LibrarianBossNPC::TalkAfterFight(const std::string& point) {
    const std::string end = "bossPostFightDialogEnd";
    const std::string friends = "bossIntroPostLeaveFriends";
    if (point == "bossDefeated" || point == "bossIntroNoMoreAttempts") return "bossPostFightDialog";
    if (point == "bossPostFightDialog" && holdingPlayer) return "bossPostFightDialogLetGo";
    if (point == "bossPostFightDialog" || point == "bossPostFightDialogLetGo") {
        const bool isShattered = Story::worldShattered && !Story::postGame;
        if (isShattered && PartnerManager::IsCurrentPartner("StudentFox")) return end + "ShatteredJoxxi";
        if (isShattered && PartnerManager::IsCurrentPartner("ExploreFriend")) return end + "ShatteredRiviz";
        return end;
    }
    if (point == end + "ShatteredJoxxi" || point == end + "ShatteredRiviz" || point == friends + "Post") return end + "ShatteredAdvice";
    if (point == friends) {
        // RegainPartners clears the common flag but not the friends' own, so this choice still
        // holds after they have rejoined. GiveUp says the line only if at least one waits; without
        // Joxxi it must be Riviz.
        if (!partnerBossFightRegainSceneJoxxi) return friends + "Riviz";
        return friends + (partnerBossFightRegainSceneRiviz ? "Both" : "Joxxi");
    }
    if (point == friends + "Both" || point == friends + "Riviz" || point == friends + "Joxxi") return friends + "Post";
    return {};
}

void LibrarianBossNPC::PerformCustomAction(const std::string& anAction) {
    if (anAction == "dropGlasses") DropGlasses();
    else if (anAction == "startBossFightOnDialogEnd" || anAction == "quickStartBossFight") AnnounceFight();
    else if (anAction == "dropJoxxi") DropJoxxi();
    else if (anAction == "regainPartners") RegainPartners();
    // The quick start is passed on as scaryDialog, so that Librarian also turns the bubble scary,
    // which the ordinary announcement leaves to an action of its own.
    Base::PerformCustomAction(anAction == "quickStartBossFight" ? "scaryDialog" : anAction);
}

void LibrarianBossNPC::DropGlasses() {
    // They still lie there if one walked out on her then.
    if (!glasses) glasses = Instantiate(glassesPrefab, glassesSpawnPoint->Position() - Vector3(0, 2.7f));
}

// ---- The fight. ----

void LibrarianBossNPC::AnnounceFight() {
    // A second announcement would add the trigger for FinishLibraryEyeIntro twice.
    if (!canInteract) return;
    DialogManager::AddActionTrigger({this, &Self::FinishLibraryEyeIntro});
    ScreenEffects::ChangeColor(introEndColorCurve, 1, 1);
    canInteract = false;
}

void LibrarianBossNPC::FinishLibraryEyeIntro() {
    noSlashArea->SetActive(false);
    DialogManager::CancelAllDialog();
    Get<Body>()->kind = Body::Kind::Dynamic;
    // Saved before the fight begins, so a fight that is lost or broken off counts as an attempt
    // too.
    SetCharacterInt("FightAttempt", fightAttempt + 1);
    if (tentacleLibrarian) {
        // The hole takes its position and parent from her, so it has to come before she is
        // destroyed.
        tentacleLibrarian->SpawnGroundHole();
        tentacleLibrarian->object->Destroy();
    }
    // From here on the friends of a player who dies wait in this room, until
    // EndBossFightWithDialog takes that back.
    LetFriendsWaitHere(true);
    LetJoxxiGo();
    GetBoss()->EnableFightAfterIntro();
    SetEnabled(false);
}

void LibrarianBossNPC::LetFriendsWaitHere(bool enable) {
    if (deathController) deathController->EnableLibrarianFight(enable);
}

void LibrarianBossNPC::EndBossFightWithDialog() {
    // TalkAfterFight needs this for the line about letting go, and GetPlayerLookAtTarget for the
    // release point. ReEnablePlayerAfterDrop clears it.
    holdingPlayer = true;
    canInteract = true;
    SaveFightOver();
    Story::defeatedLibrarian = true;
    // After the story she goes on waiting in the hall, also for who quits now.
    if (studentFoxDeathController && !Story::postGame) studentFoxDeathController->SetPlayerAtLibraryBoss(false);
    LetFriendsWaitHere(false);
    if (!Story::worldShattered) PartnerManager::RemovePartner("StudentFox");
    GetBoss()->hittable = false;
    noSlashArea->SetActive(true);

    // Control, visibility and camera don't come back at the end of this method but in
    // ReEnablePlayerAfterDrop, when her animation calls it.
    ScenePlayer::EnablePlayerControl(false, this);
    ScenePlayer::playerControl->HidePlayer(true);
    SceneCamera::SetCameraTarget(object);
    SetAnimTrigger("endBossFightWithDialog");
    AudioManager::StopMusic();
    SetCurrentDialogKey("bossDefeated");
    SayDialog("bossDefeated");
    // Frame measures how far she is pushed from the place where the fight ended.
    lastPushAroundPoint = Position();
    PartnerManager::StopPartnerCombat();
    PartnerManager::PartnersFacePoint(Position());
}

void LibrarianBossNPC::ReEnablePlayerAfterDrop() {
    ScenePlayer::player->SetPosition(playerReleasePoint->Position());
    // The release point moves along with nothing that guarantees ground below it, so his place is
    // corrected while he is still hidden.
    if (ensurePlayerOnPlatformArea) PutPlayerOnPlatform();
    ScenePlayer::playerControl->FaceDirection(Direction::Down);
    ScenePlayer::EnablePlayerControl(true, this);
    ScenePlayer::playerControl->HidePlayer(false);
    SceneCamera::SetCameraTargetToPlayer();
    SetLookTarget(GetPlayer());
    holdingPlayer = false;
    canInteract = true;
}

// Moves the player toward the middle of the platform, one unit a step and at his own z, until its
// bounds contain him. With the edge 5 units from the middle and the player 6.5 away along one
// axis, he goes to 5.5 and then to 4.5, which is inside. The limit of 1000 ends the loop if no
// step gets him in.
void LibrarianBossNPC::PutPlayerOnPlatform() {
    const Box platform = ensurePlayerOnPlatformArea->Bounds();
    for (int step = 0; step < 1000; ++step) {
        const Vector3 place = ScenePlayer::player->Position();
        const Vector3 middle(platform.center.x, platform.center.y, place.z);
        if (platform.Contains(place)) return;
        ScenePlayer::player->SetPosition(place + (middle - place).Normalized());
    }
}

void LibrarianBossNPC::Frame() {
    Base::Frame();
    // The distance needed grows with each line: more than 2 units for pushAround.1, then more than
    // 3 from there for pushAround.2, and so on. The index also rises when a line doesn't exist.
    if (!justFinishedFight || Distance(Position(), lastPushAroundPoint) <= static_cast<float>(lastPushAroundIndex + 1)) return;
    const std::string line = "pushAround." + std::to_string(lastPushAroundIndex);
    if (DialogManager::DialogKeyExists(GetFullCharacterDialogKey(line))) PerformAsynchDialog(line);
    lastPushAroundPoint = Position();
    ++lastPushAroundIndex;
}

// ---- Companions. ----

Routine LibrarianBossNPC::DropJoxxi() {
    const Ref<StudentFox> joxxi = GetJoxxi().As<StudentFox>();
    if (!joxxi) co_return;
    // Cleared before the first wait, so that BeginIntro can't choose bossIntroJoxxi again while
    // she is falling.
    joxxiIntroOnce = false;
    // He doesn't open his bag over it.
    ScenePlayer::EnablePlayerControl(false, this);
    ScreenEffects::ChangeColor(introEndColorCurve, 1, 2.5f);
    co_await Seconds(0.1f);
    joxxi->jumpDownTarget = studentFoxLandPoint;
    joxxi->SetPosition(studentFoxLandPoint->Position() + Vector3(0, 45));
    joxxi->JumpDownLong();
    co_await Seconds(2.15f);
    ScreenEffects::ChangeColor(GetBoss()->usualColorCurve, 1, 0.5f);
    CancelMyDialogs();
    SetLookTarget(studentFoxLandPoint);
    co_await Seconds(0.75f);
    // Neither AskToFight nor TalkAfterFight knows this line, so GetNextPoint comes back to
    // BeginIntro, which now goes past Joxxi to the opening for the current attempt.
    SetCurrentDialogKey("bossIntroJoxxiPost");
    SayDialog("bossIntroJoxxiPost");
    ScenePlayer::EnablePlayerControl(true, this);
    // From now on Joxxi jumps down after the player.
    joxxi->SetCanJumpWithPlayer(true);
    joxxi->OverrideShouldJumpWithPlayer(true);
    AchievementController::UnlockAchievement(AchievementController::JoxxiLibraryJumpDown);
}

// Lets the waiting friends get up for half a second before they rejoin. Their own flags are set
// only for a friend who exists, so they serve as the null check too. The common flag falls last;
// from then on IsAllOver can be true and she answers questions.
Routine LibrarianBossNPC::RegainPartners() {
    if (partnerBossFightRegainSceneRiviz) regainExploreFriend->GetNpcAnimator()->CrossFade("StandAndPutAway");
    if (partnerBossFightRegainSceneJoxxi) regainStudentFox->GetNpcAnimator()->CrossFade("StandUp");
    co_await Seconds(0.5f);
    if (partnerBossFightRegainSceneRiviz) regainExploreFriend->Rejoin("Idle");
    if (partnerBossFightRegainSceneJoxxi) regainStudentFox->Rejoin("FollowIdle");
    partnerBossFightRegainScene = false;
}

REGISTER_COMPONENT(LibrarianBossNPC,
                   FIELDS(noSlashArea, introEndColorCurve, glassesPrefab, glassesSpawnPoint, playerReleasePoint, tentacleLibrarian, ensurePlayerOnPlatformArea,
                          deathController, studentFoxDeathController, regainExploreFriend, regainStudentFox, partnerStudentFox, studentFoxLandPoint),
                   OPERATIONS(ReEnablePlayerAfterDrop, EnableRegainCharacters))
