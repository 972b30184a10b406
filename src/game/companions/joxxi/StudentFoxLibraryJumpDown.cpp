#include "game/companions/joxxi/StudentFoxLibraryJumpDown.h"

#include "engine/animation/Animator.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "game/bosses/library/LibrarianBossNPC.h"
#include "game/characters/party/PartnerManager.h"
#include "game/characters/scenes/NpcScene.h"
#include "game/companions/joxxi/StudentFox.h"
#include "game/companions/joxxi/StudentFoxLibraryDeathController.h"
#include "game/companions/joxxi/StudentFoxMachine1CrossroadsEnabler.h"
#include "game/save/AchievementController.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/world/conditions/DisableContainer.h"
#include "game/world/ways/JumpDownArea.h"

void StudentFoxLibraryJumpDown::FirstFrame() { jumpDown->OnJumpDown({this, &Self::OnJumpDown}); }

bool StudentFoxLibraryJumpDown::ShouldJumpDown() {
    // The librarian may also have given up, for his friends' sake.
    return (Story::worldShattered || Story::postGame) && SaveManager::GetInt("LibrarianBossDefeated") == 1;
}

void StudentFoxLibraryJumpDown::OnJumpDown() {
    // A listener hears of one jump only, so this one listens again.
    jumpDown->OnJumpDown({this, &Self::OnJumpDown});
    if (ShouldJumpDown()) return;

    partnerObject = PartnerManager::GetPartnerObject("StudentFox");
    if (partnerObject && partnerObject->Get<StudentFox>() && (!Story::worldShattered || std::exchange(doOnce, false))) LeaveJoxxi();
    if (librarianBossNpc) librarianBossNpc->EnableRegainCharacters();

    if (Story::worldShattered || PartnerManager::IsCurrentPartner("StudentFox")) return;
    // She speaks of the crossroads, where she is about to go. Without her book she waits in the hall.
    if (!Story::lostStudentFoxAtSurreal || Story::joxxiMachine != JoxxiMachine::Announced || !teleportBackSceneContainer) return;
    // Some time later she is there.
    if (!StudentFoxMachine1CrossroadsEnabler::ShouldHideCrossroadsScene()) return;
    // If he has beaten the librarian since she was lost, she still waits there.
    if (Object::FindAny<StudentFox>()) return;
    if (const Ref<NpcScene> waiting = LetHerWait()) waiting->startingDialogKey = "LibraryPostBossScene1Surreal";
}

/// A new one each time: the one before may have gone up with him, and down again.
Ref<NpcScene> StudentFoxLibraryJumpDown::LetHerWait() {
    if (!postBossScene || !teleportBackSceneContainer) return nullptr;
    const Ref<NpcScene> waiting = Instantiate(postBossScene, teleportBackSceneContainer->object);
    waiting->object->SetActive(true);
    return waiting;
}

void StudentFoxLibraryJumpDown::LeaveJoxxi() {
    const Ref<StudentFox> joxxi = partnerObject->Get<StudentFox>();
    joxxi->EnableNpcAgency(false);
    joxxi->StopFollowing();
    joxxi->StopMoving();
    joxxi->OverrideShouldJumpWithPlayer(false);
    if (Story::worldShattered) return;

    joxxi->SpawnNoticeEffect();
    joxxi->GetNpcAnimator()->CrossFade("StandLook");
    joxxi->SetExpression("whiteEye");
    joxxi->SayPlayerJumpDownDialog();
    if (deathController) deathController->SetPlayerAtLibraryBoss(true);
    LetHerWait();
    LoseJoxxi();
}

Routine StudentFoxLibraryJumpDown::LoseJoxxi() {
    co_await Seconds(3);
    PartnerManager::RemovePartner("StudentFox");
    if (Story::joxxiLibraryToldWillGoBack) AchievementController::UnlockAchievement(AchievementController::LieToJoxxiInLibrary);
    co_await Seconds(3);
    if (partnerObject) partnerObject->Destroy();
}

REGISTER_COMPONENT(StudentFoxLibraryJumpDown, FIELDS(jumpDown, teleportBackSceneContainer, deathController, librarianBossNpc, postBossScene))
