/*
 * Lets Joxxi meet the player again with an opening that fits the way he lost her, and has her
 * follow him. StartScene picks the opening from the story values and clears them, and the
 * postDeathBecomePartner action later gives back control, makes her his partner and removes the
 * trigger.
 */
#include "game/companions/joxxi/StudentFoxLibraryDeathScene.h"

#include "engine/data/Register.h"
#include "game/companions/joxxi/StudentFox.h"
#include "game/companions/joxxi/StudentFoxLibraryDeathController.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/world/ways/SpawnPoint.h"

/// Depends on how she was lost.
static const char* FindOpening(const Ref<SceneCapableDialog>& joxxi) {
    // She has had her book for long.
    if (Story::postGame) return "LibraryComeAgain1";
    // Must be asked before the death: losing her at the door runs the controller's OnPlayerDeath
    // too, so both values are then set.
    if (Story::lostStudentFoxAtSurreal) return "LibraryBackFromDoor1";
    if (Story::playerDiedInLibraryEscort) return joxxi->HasSaidDialogLine("LibraryDeathScene1") ? "LibraryDeathScene2" : "LibraryDeathScene1";
    return Story::playerAtLibraryBoss ? "LibraryBackFromBelow1" : "LibraryComeAgain1";
}

void StudentFoxLibraryDeathScene::StartScene() {
    if (!CanPlayScene()) return;
    // Once she has a machine to show, she keeps to the scene's own opening, and doesn't follow him.
    const bool onlyShowsMachine = SaveManager::IsJoxxiShowMachineScene() && !StudentFoxLibraryDeathController::StillLooksForBook();
    if (!onlyShowsMachine || Story::postGame) startingDialogKey = FindOpening(GetNPC());
    // Cleared only after StillLooksForBook and FindOpening have read them; any earlier, the
    // opening would fall back to "LibraryComeAgain1".
    Story::joxxiWaitsForBook = false;
    Story::playerDiedInLibraryEscort = false;
    Story::playerAtLibraryBoss = false;
    Story::lostStudentFoxAtSurreal = false;
    Base::StartScene();
}

void StudentFoxLibraryDeathScene::PerformCustomAction(const std::string& anAction) {
    if (anAction != "postDeathBecomePartner") return;
    ScenePlayer::EnablePlayerControl(true);
    if (const Ref<StudentFox> joxxi = GetNPC().As<StudentFox>()) joxxi->BecomePartner();
    if (postSceneSpawnPoint) postSceneSpawnPoint->SetAsSpawnPoint();
    if (sceneTrigger) sceneTrigger->Destroy();
}

REGISTER_COMPONENT(StudentFoxLibraryDeathScene, FIELDS(sceneTrigger, postSceneSpawnPoint))
