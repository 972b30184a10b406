#include "game/companions/joxxi/StudentFoxLibraryDeathController.h"

#include "engine/core/Log.h"
#include "engine/data/Register.h"
#include "game/characters/party/PartnerManager.h"
#include "game/companions/joxxi/StudentFoxMachine1CrossroadsEnabler.h"
#include "game/core/scene/SceneEvents.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/world/areas/PlayerAreaCheck.h"
#include "game/world/conditions/DisableContainer.h"

bool StudentFoxLibraryDeathController::ShouldUseController() { return !Story::worldShattered && !Story::postGame; }

bool StudentFoxLibraryDeathController::CanPlayStudentFoxScene() {
    const bool isOver = SaveManager::IsJoxxiShowMachineScene() && !StillLooksForBook();
    return Story::joxxiLibraryScene > JoxxiLibrary::Unknown && !isOver && ShouldUseController();
}

bool StudentFoxLibraryDeathController::StillLooksForBook() {
    if (Story::joxxiLibraryScene != JoxxiLibrary::Joined || Story::joxxiMachine != JoxxiMachine::Announced) return false;
    // At the door she has promised to wait. After a death she fetches it herself some time later, and goes to the crossroads.
    return Story::joxxiWaitsForBook || (playerKilledKey && StudentFoxMachine1CrossroadsEnabler::ShouldHideCrossroadsScene());
}

bool StudentFoxLibraryDeathController::IsPlayerAtLibraryBoss() { return libraryBossKey; }
void StudentFoxLibraryDeathController::SetPlayerAtLibraryBoss(bool isThere) { libraryBossKey = isThere; }

void StudentFoxLibraryDeathController::FirstFrame() {
    if (Story::postGame && IsPlayerAtLibraryBoss()) {
        // He has fallen below, or quit there, and she has stayed above until he meets her.
        if (PartnerManager::IsCurrentPartner("StudentFox")) SetPlayerAtLibraryBoss(false);
        else postPlayerDeathStudentFoxScene->EnableChildren();
    }
    if (!ShouldUseController()) return;
    SceneEvents::playerKilledEvent.Add(this, &Self::OnPlayerDeath);
    if (IsPlayerAtLibraryBoss() && !playerKilledKey && Story::joxxiMachine <= JoxxiMachine::Announced) {
        // The player has quit the game in the room below. She goes on with him from here.
        PartnerManager::AddPartner("StudentFox");
        PartnerManager::SpawnCurrentPartners();
    } else if (CanPlayStudentFoxScene() && !PartnerManager::IsCurrentPartner("StudentFox")) {
        postPlayerDeathStudentFoxScene->EnableChildren();
    }
    SetPlayerAtLibraryBoss(false);
    if (surrealWarp) surrealWarp->OnPlayerEnter({this, &Self::OnWarpToSurreal});
}

void StudentFoxLibraryDeathController::OnPlayerDeath() {
    if (!ShouldUseController() || !(IsPlayerAtLibraryBoss() || PartnerManager::IsCurrentPartner("StudentFox"))) return;
    playerKilledKey = true;
    PartnerManager::RemovePartner("StudentFox");
    SaveManager::SetKnowsPlayerIsImmortal("StudentFox", 1);
}

void StudentFoxLibraryDeathController::OnWarpToSurreal() {
    // Who comes back stands in the door again, now without her.
    if (lostStudentFoxAtSurreal && !PartnerManager::IsCurrentPartner("StudentFox")) return;
    const bool isLost = PartnerManager::IsCurrentPartner("StudentFox") && ShouldUseController();
    lostStudentFoxAtSurreal = isLost;
    OnPlayerDeath();
    Log::Message("set lostStudentFoxAtSurreal: " + std::to_string(isLost));
}

REGISTER_COMPONENT(StudentFoxLibraryDeathController, FIELDS(postPlayerDeathStudentFoxScene, surrealWarp))
