/*
 * Lets Joxxi pace until she is spoken to, picks an opening by how often the player has talked to
 * her, and sends her off along a second path afterwards. The first opening goes through a line
 * that depends on the library story and then to the question in "Machine1CrossroadsIntro1b"; the
 * later ones ask directly. Both answers set the machine to Offered. The "startWalking" action only
 * registers GoAhead, which runs when the dialog is over.
 */
#include "game/companions/joxxi/StudentFoxMachine1CrossroadsScene.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "game/characters/npc/NPC.h"
#include "game/characters/paths/WaypointNodePath.h"
#include "game/dialog/DialogManager.h"
#include "game/interface/screens/PauseController.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"

void StudentFoxMachine1CrossroadsScene::Enabled() {
    Base::Enabled();
    if (worryWalkPath && GetNPC()) npc->NavigatePath(worryWalkPath, true);
}

void StudentFoxMachine1CrossroadsScene::Disabled() {
    if (npc) npc->EnableExpressionControllers(false);
    EndScene();
    Base::Disabled();
}

NextPoint StudentFoxMachine1CrossroadsScene::GetCurrentStartPoint() {
    // A stored 0 counts as 1, and the callback stores the next number up to the maximum: with 3
    // openings the talks go 1, 2, 3, 3. The maximum must be at least 1, or the clamp has no valid
    // range.
    const int number = std::clamp(GetNPC()->GetCharacterInt(crossroadsIndexKey), 1, maxCrossroadsKeys);
    return {"Machine1CrossroadsIntro" + std::to_string(number),
            [this, number] { GetNPC()->SetCharacterInt(crossroadsIndexKey, std::min(number + 1, maxCrossroadsKeys)); }};
}

void StudentFoxMachine1CrossroadsScene::SayDialogOnSceneStart(bool isAsynch) {
    GetNPC()->StopWaypointing();
    startingDialogKey = GetCurrentStartPoint().Take(true);
    Base::SayDialogOnSceneStart(isAsynch);
    PauseController::SetCherub("Joxxi");
    PauseController::ResetCherubLater(180);
}

std::string StudentFoxMachine1CrossroadsScene::GetFirstOpening() const {
    if (Story::joxxiLibraryScene <= JoxxiLibrary::Unknown) return "SkippedLibrary";
    // Joined means that she came along but the book wasn't found; what is left after these two
    // checks counts as found.
    if (Story::joxxiLibraryScene == JoxxiLibrary::Joined) return "MissedLibraryBook";
    // Who has left her at the surreal door is also lost to her, but hasn't died.
    return Story::playerDiedInLibraryEscort && !Story::lostStudentFoxAtSurreal ? "FoundLibraryBookAndDied" : "FoundLibraryBook";
}

NextPoint StudentFoxMachine1CrossroadsScene::GetNextPoint(const std::string& point) {
    const std::string first = "Machine1CrossroadsIntro1";
    if (point == first) return {first + GetFirstOpening()};
    // Catches the lines from GetFirstOpening, while "b" itself falls through to the answers below.
    // The maximum has to stay below 10, since "Machine1CrossroadsIntro10" would match this prefix
    // too.
    if (point.starts_with(first) && point != first + "b") return {first + "b"};
    const int answer = GetNPC()->GetCharacterOptionResult(point);
    if (point.starts_with("Machine1CrossroadsIntro") && answer == 0) return Answer("Machine1CrossroadsYes", 1);
    if (point.starts_with("Machine1CrossroadsIntro") && answer == 1) return Answer("Machine1CrossroadsNo", 2);
    return GetCurrentStartPoint();
}

NextPoint StudentFoxMachine1CrossroadsScene::Answer(const std::string& point, int answer) {
    return {point, [answer] {
                // This also ends her stay here, as StudentFoxMachine1CrossroadsEnabler shows her
                // only while the state is Announced.
                Story::joxxiMachine = JoxxiMachine::Offered;
                // She has fetched it herself.
                if (Story::joxxiLibraryScene == JoxxiLibrary::Joined) Story::joxxiLibraryScene = JoxxiLibrary::FoundBook;
                // Yes is stored as 1 and no as 2, one more than the option's index, so neither
                // answer is stored as 0.
                SaveManager::SetInt("JoxxiShowMachineCrossroadsAnswer", answer);
                SaveManager::SetInt("JoxxiShowMachineCrossroadsTime", SaveManager::GetCurrentTimePeriod());
            }};
}

void StudentFoxMachine1CrossroadsScene::PerformCustomAction(const std::string& anAction) {
    // Once he has read her words, or left: she would walk out of earshot in the middle of them.
    if (anAction == "startWalking") DialogManager::AddDialogOverListener({this, &Self::GoAhead});
}

void StudentFoxMachine1CrossroadsScene::GoAhead() {
    // The cave's mouth is narrow: she is gone once she is there, and doesn't stop before whoever follows her.
    npc->walkStopTime = 0;
    // Nor does she greet him again.
    npc->noticeRange = 0;
    if (goToCavePath) npc->NavigatePath(goToCavePath, true);
    npc->GetNpcAnimator()->CrossFade("WorryWalk");
    npc->canInteract = false;
}

REGISTER_COMPONENT(StudentFoxMachine1CrossroadsScene, FIELDS(worryWalkPath, goToCavePath, crossroadsIndexKey, maxCrossroadsKeys))
