/*
 * Leads the talk with Gramps: an introduction in three parts, then a round of questions that comes
 * back to "askStuffAgain". GetNextPoint picks the next point from the last one, and the changes
 * attached to a point update the character's values and the story. During the introduction
 * OnDialogSkip counts skipped lines and breaks off the talk when there are too many. The request
 * to see the machine goes before all of this.
 */
#include "game/story/merchants/LighthouseKeeper.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "game/characters/party/PartnerManager.h"
#include "game/dialog/DialogManager.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"

void LighthouseKeeper::InitializeVariables() {
    SetCharacterInt("AskedWhereAreWe", 0);
    SetCharacterInt("AskedImproveStuff", 0);
    SetCharacterInt("SpinOnNotice", 0);
}

void LighthouseKeeper::FirstFrame() {
    Base::FirstFrame();
    // The animator's flag is set anew from the saved value, since he may have been left spinning
    // on an earlier visit.
    if (GetCharacterInt("SpinOnNotice") == 1) SetSpinOnNotice(true);
    DialogManager::AddDialogSkipListener({this, &LighthouseKeeper::OnDialogSkip});
}

void LighthouseKeeper::SetSpinOnNotice(bool spins) {
    // Stored before the animator is looked for, so the value is kept even when there is none to
    // tell.
    SetCharacterInt("SpinOnNotice", spins);
    if (GetNpcAnimator()) anim->SetBool("spinOnNotice", spins);
}

void LighthouseKeeper::OnDialogSkip() {
    // Skips count only while he tells his story, as the first test ends the expression before the
    // increment. The eighth gives 8 < 9 and returns; the ninth gives 9 < 9, which is false, and
    // offends him.
    if (!checkingForSkips || ++numberofSkips < SKIPS_UNTIL_OFFENDED) return;
    checkingForSkips = false;
    // His remaining lines must go first, or the story would carry on around the complaint. The key
    // set below makes the next talk start with the questions.
    CancelMyDialogs();
    SayDialog("skippedDialog");
    SetCurrentDialogKey("askStuffAgain");
    SetSpinOnNotice(true);
    SetCharacterInt("SkippedIntro", 1);
}

NextPoint LighthouseKeeper::GetNextPoint(const std::string& point) {
    // ComeToSeeMachine moves the story past `Shown`, so the test below can't recognise the request
    // any more. This flag keeps him at the second line for the rest of the visit.
    if (askedToSeeMachine) return {"askToSeeMachine2"};
    const bool isAsked = Story::joxxiMachine == JoxxiMachine::Shown && Story::joxxiMachineSaidYes;
    // Of that cave nothing is left in the broken world.
    if (isAsked && !Story::worldShattered) return ComeToSeeMachine();

    if (point == DIALOG_KEY_INITIAL_VALUE) return {"intro", [this] { checkingForSkips = true; }};
    if (point == "intro") return {"intro2", [this] { SetSpinOnNotice(true); }};
    if (point == "intro2") return {"intro3", [this] { SetSpinOnNotice(true); }};
    if (point.empty() || point == "whereAreWe" || point == "afterShop") return {"askStuffAgain"};
    if (point.starts_with("improveStuff")) return {"shop"};
    // These points end in the same list of questions, so one function can take the answer. An
    // unknown point gives an empty NextPoint.
    const bool endsInQuestions =
        point == "intro3" || point == "askStuffAgain" || point == "noQuestions" || point == "exploreFriendDescription" || point == "skippedDialog";
    return endsInQuestions ? AnswerQuestion(GetCharacterOptionResult(point)) : NextPoint{};
}

NextPoint LighthouseKeeper::ComeToSeeMachine() {
    return {"askToSeeMachine1", [this] {
                askedToSeeMachine = true;
                Story::joxxiMachine = JoxxiMachine::GrampsCame;
                SaveManager::SetInt("GrampsSeeMachineTime", SaveManager::GetCurrentTimePeriod());
            }};
}

NextPoint LighthouseKeeper::AnswerQuestion(int question) {
    // Each answer stops the counting of skips, as he is past his story by then. `remember` names a
    // value to set to 1, or is null when nothing has to be kept.
    const auto answer = [this](const char* point, const char* remember = nullptr) -> NextPoint {
        return {point, [this, remember] {
                    checkingForSkips = false;
                    if (remember) SetCharacterInt(remember, 1);
                }};
    };
    switch (question) {
        case 0: return answer("whereAreWe", "AskedWhereAreWe");
        case 1: break;
        case 2: return answer("exploreFriendDescription");
        case 3: return answer("noQuestions");
        default: return answer("askStuffAgain");
    }
    if (GetCharacterInt("AskedImproveStuff") != 0) return answer("improveStuffNormal");
    NextPoint first = answer("improveStuffIntro", "AskedImproveStuff");
    // The old change is copied into the new one before the assignment replaces it. Without the
    // call to it, "AskedImproveStuff" would stay 0 and the introduction would be repeated.
    first.change = [change = first.change] {
        change();
        Story::askedGrampsImprovements = true;
    };
    return first;
}

// Only questions 0 and 2 are ever hidden. In "intro3" just the companion matters; in
// "askStuffAgain" question 0 also goes once it was asked, and question 2 after the talk at the
// sword.
bool LighthouseKeeper::ShouldShowOption(const std::string& aDialogKey, int aOption) {
    // Nobody looks for her who has brought her along.
    const bool isAboutRiviz = aOption == 2 && (aDialogKey == "intro3" || aDialogKey == "askStuffAgain");
    if (isAboutRiviz && PartnerManager::IsCurrentPartner("ExploreFriend")) return false;
    if (aDialogKey != "askStuffAgain") return true;
    if (aOption == 0) return GetCharacterInt("AskedWhereAreWe") == 0;
    // A player who has met Riviz at the big sword needn't ask where she is.
    if (aOption == 2) return !Story::rivizPostBigSwordTalk;
    return true;
}

REGISTER_COMPONENT(LighthouseKeeper, OPERATIONS(SetSpinOnNotice))
