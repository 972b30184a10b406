/*
 * Shows the last golem through an indicator and repeats the sword head's first dialog until
 * Joxxi's end scene is set. Prepare() ties the indicator to the player's entering and leaving the
 * area, and Disabled() takes it away with the scene. The dialog's actions record the end of the
 * story line and unlock its achievement.
 */
#include "game/story/country/SwordHeadTownScene4.h"

#include "engine/data/Register.h"
#include "game/characters/npc/NPC.h"
#include "game/dialog/DialogManager.h"
#include "game/interface/hud/DirectionalIndicator.h"
#include "game/interface/hud/OffScreenIndicator.h"
#include "game/save/AchievementController.h"
#include "game/save/StoryValues.h"
#include "game/world/areas/PlayerAreaCheck.h"

void SwordHeadTownScene4::FirstFrame() {
    Base::FirstFrame();
    // From 5 signs on the field has its fence, the same number that WheatFieldSignManager uses.
    // With 4 signs the two still stand in the field.
    if (Story::wheatSignCount > 4 && characterMover && outsideWheatPosition) characterMover->SetPosition(outsideWheatPosition->Position());
    if (!studentFox) return;
    studentFox->SetExpressionImmediate("wise");
    studentFox->SetLookTarget(object);
}

void SwordHeadTownScene4::Prepare() {
    Base::Prepare();
    // Shown at once, without waiting for the player to enter the area. If no area is set, it stays
    // until Disabled().
    ShowGolem();
    if (!indicatorArea) return;
    indicatorArea->OnPlayerEnter({this, &Self::ShowGolem});
    indicatorArea->OnPlayerLeave({this, &Self::HideGolem});
}

void SwordHeadTownScene4::ShowGolem() {
    if (wheatCutIndicatorPrefab && wheatCutterGolem) OffScreenIndicator::AddIndicator(wheatCutterGolem, wheatCutIndicatorPrefab);
}

void SwordHeadTownScene4::HideGolem() {
    if (wheatCutterGolem) OffScreenIndicator::RemoveIndicator(wheatCutterGolem);
}

void SwordHeadTownScene4::Disabled() {
    HideGolem();
    Base::Disabled();
}

NextPoint SwordHeadTownScene4::GetNextPoint(const std::string& point) { return repeatFirstDialog ? startingDialogKey : Base::GetNextPoint(point); }

void SwordHeadTownScene4::PerformCustomAction(const std::string& anAction) {
    if (anAction == "setEndVariables") {
        Story::swordHeadTown = SwordHeadTown::Last;
        AchievementController::UnlockAchievement(AchievementController::AllSwordHeadScenes);
    } else if (anAction == "setJoxxiEndScene") {
        // Queued behind the lines already waiting, so repeatFirstDialog stays true until the
        // dialog has got this far.
        DialogManager::AddActionTrigger({this, [this] {
                                             SetJoxxiEndScene();
                                             repeatFirstDialog = false;
                                         }});
    }
}

REGISTER_COMPONENT(SwordHeadTownScene4,
                   FIELDS(repeatFirstDialog, characterMover, outsideWheatPosition, wheatCutIndicatorPrefab, wheatCutterGolem, indicatorArea))
