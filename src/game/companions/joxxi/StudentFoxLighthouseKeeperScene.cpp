/*
 * Runs the talk with Joxxi in the chair as a loop of questions, and turns the seated character
 * into a companion when she is asked along. GetNextPoint sends the points that carry a choice to
 * Answer, and the replies about improvements lead through the shop back to the question. The
 * "exitChair" action starts GainPartner, after which a timer and the exterior warp both lead to
 * BecomePartner. The flag becomePartnerOnce lets whichever comes first do the work.
 */
#include "game/companions/joxxi/StudentFoxLighthouseKeeperScene.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "game/characters/npc/NPC.h"
#include "game/characters/party/PartnerManager.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/TextBubble.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/world/ways/Warp.h"

void StudentFoxLighthouseKeeperScene::AuthoringDefaults() {
    Base::AuthoringDefaults();
    sceneKey = "StudentFoxLighthouseKeeperScene";
    sceneCanRepeat = true;
    startingDialogKey = "lighthouseKeeperIntro";
}

void StudentFoxLighthouseKeeperScene::FirstFrame() {
    Base::FirstFrame();
    // The companions are there by then.
    After(0.5f, [this] {
        if (PartnerManager::IsCurrentPartner("StudentFox")) RemoveJoxxiFromChair();
    });
}

// Leaves the seated character in place but makes it inert: no picture, no talk, no noticing and no
// scene. It serves both a visit with her already in the party and the moment she joins.
void StudentFoxLighthouseKeeperScene::RemoveJoxxiFromChair() {
    const Ref<SceneCapableDialog> sitting = GetNPC();
    if (!sitting) return;
    sitting->GetNpcAnimator()->CrossFade("Empty");
    sitting->canInteract = false;
    sitting->noticeRange = 0;
    sitting->useNoticeEffect = false;
    sitting->SetScene(nullptr);
}

// The key comes from LighthouseKeeperIntroDone and not from startingDialogKey. The callbacks in
// Answer set that value, so a talk left before an answer opens with the long version again.
void StudentFoxLighthouseKeeperScene::SayDialogOnSceneStart(bool) {
    // Not the base's: the first time she says more.
    SayDialog(GetNPC()->GetCharacterInt("LighthouseKeeperIntroDone") == 1 ? "lighthouseKeeperIntro" : "lighthouseKeeperInitial");
}

NextPoint StudentFoxLighthouseKeeperScene::GetNextPoint(const std::string& point) {
    const bool isQuestion = point == "lighthouseKeeperIntro" || point == "lighthouseKeeperInitial" || point == "askStuffAgain" || point == "noQuestions";
    if (isQuestion) return Answer(GetNPC()->GetCharacterOptionResult(point));
    if (point == "afterShop") return {"askStuffAgain"};
    // The prefix covers all three improvement lines that Answer can give, so each of them leads to
    // the shop.
    if (point.starts_with("improveStuff")) return {"shop"};
    return {"lighthouseKeeperIntro"};
}

NextPoint StudentFoxLighthouseKeeperScene::Answer(int answer) {
    const auto introDone = [this] { GetNPC()->SetCharacterInt("LighthouseKeeperIntroDone", 1); };
    if (answer == 2) return {"noQuestions", introDone};
    if (answer == 1) return {SaveManager::GetInt("LighthouseJoxxiAskedTeamUp") == 1 ? "lighthouseTeamUp" : "lighthouseTeamUpInitial", introDone};
    if (answer != 0) return {"askStuffAgain", introDone};
    if (GetNPC()->GetCharacterInt("AskedImproveStuff") == 1) return {"improveStuffNormal", introDone};
    // The introduction is told once, as its callback sets AskedImproveStuff for the check above.
    // It holds introDone by value, because it runs after this method has returned.
    return {Story::askedGrampsImprovements ? "improveStuffIntro" : "improveStuffIntroNew", [this, introDone] {
                introDone();
                npc->SetCharacterInt("AskedImproveStuff", 1);
            }};
}

void StudentFoxLighthouseKeeperScene::PerformCustomAction(const std::string& anAction) {
    if (anAction == "exitChair") GainPartner();
}

void StudentFoxLighthouseKeeperScene::GainPartner() {
    npc->SetExpression("idle");
    npc->GetNpcAnimator()->CrossFade("ExitChair");
    After(0.916f, [this] { BecomePartner(); });
    SaveManager::SetInt("LighthouseJoxxiAskedTeamUp", 1);
    // The warp may be used within the 0.916 seconds before the timer fires, so leaving has to be
    // able to finish the job too.
    if (exteriorWarp) exteriorWarp->RegisterOnWarp({this, [this](Ref<Object>) { FollowOutside(); }});
}

void StudentFoxLighthouseKeeperScene::FollowOutside() {
    // A cleared flag means that she has climbed down already and needs no placing at the exit.
    if (!becomePartnerOnce) return;
    BecomePartner();
    PartnerManager::GetPartnerObject("StudentFox")->SetPosition(lighthouseExitPosition->Position());
}

void StudentFoxLighthouseKeeperScene::BecomePartner() {
    if (!std::exchange(becomePartnerOnce, false)) return;
    PartnerManager::SpawnPartner("StudentFox", jumpDownTransform->Position());
    // She is still speaking while she climbs down.
    const Ref<TextBubble> words = DialogManager::GetCurrentTextBubble().As<TextBubble>();
    // The new partner has to be spawned first, as the bubble is handed over to her object before
    // the seated one goes blank.
    if (words && words->target == npc->GetDialogTarget()) words->target = PartnerManager::GetPartnerObject("StudentFox");
    RemoveJoxxiFromChair();
}

REGISTER_COMPONENT(StudentFoxLighthouseKeeperScene, FIELDS(jumpDownTransform, exteriorWarp, lighthouseExitPosition))
