/*
 * Prepares the place shortly after the first frame, then holds the talk at its first line until
 * the action "setEndVariables" arrives. That action records the lament, lets the talk move on and
 * allows Frame to remove the object.
 */
#include "game/companions/joxxi/StudentFoxSwordHeadLamentScene.h"

#include "engine/core/Objects.h"
#include "engine/data/Register.h"
#include "game/characters/npc/NPC.h"
#include "game/companions/joxxi/StudentFoxLighthouseKeeperScene.h"
#include "game/save/StoryValues.h"
#include "game/story/town/RamenChef.h"

void StudentFoxSwordHeadLamentScene::FirstFrame() {
    Base::FirstFrame();
    TakeSeat();
}

Routine StudentFoxSwordHeadLamentScene::TakeSeat() {
    // By then everybody else has been placed.
    co_await EndOfFrame();
    co_await EndOfFrame();
    if (ramenChef) {
        ramenChef->canStealStool = false;
        // "setEndVariables" makes the chef approachable again, but canStealStool stays off.
        ramenChef->canInteract = false;
    }
    Objects::Destroy({stoolStealArea, normalStool});
    // A scene set in the data takes precedence over the search. If neither yields one, no chair
    // has to be emptied.
    if (!mayorJoxxi) mayorJoxxi = Object::FindAny<StudentFoxLighthouseKeeperScene>();
    if (mayorJoxxi) mayorJoxxi->RemoveJoxxiFromChair();
}

void StudentFoxSwordHeadLamentScene::SayDialogOnSceneStart(bool isAsynch) {
    // Until the lament is recorded, the first line is said directly, without the base's own
    // choice.
    if (Story::swordHeadTown == SwordHeadTown::Lament) Base::SayDialogOnSceneStart(isAsynch);
    else SayDialog(startingDialogKey);
}

NextPoint StudentFoxSwordHeadLamentScene::GetNextPoint(const std::string& point) {
    if (repeatFirstDialog) return {startingDialogKey};
    return Base::GetNextPoint(point);
}

void StudentFoxSwordHeadLamentScene::PerformCustomAction(const std::string& anAction) {
    if (anAction != "setEndVariables") return;
    Story::swordHeadTown = SwordHeadTown::Lament;
    canDisappear = true;
    if (ramenChef) ramenChef->canInteract = true;
    npc->facingThreshold = 50;
    repeatFirstDialog = false;
}

void StudentFoxSwordHeadLamentScene::Frame() {
    // Both conditions are needed: before "setEndVariables" he may walk any distance, and at
    // exactly 30 she still stays.
    if (canDisappear && Distance(GetPlayer()->Position(), Position()) > 30) object->Destroy();
}

REGISTER_COMPONENT(StudentFoxSwordHeadLamentScene, FIELDS(ramenChef, normalStool, stoolStealArea, mayorJoxxi))
