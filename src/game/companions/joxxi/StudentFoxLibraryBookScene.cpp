/*
 * Runs the scene in which Joxxi finds her book, from taking control off the player and his
 * partners to giving it back. StartScene prepares the place, GetNextPoint saves what follows from
 * the player's answer, and PerformCustomAction turns him, moves the book and lets both walk on.
 * Either answer saves the find, but only one saves a promise to go back.
 */
#include "game/companions/joxxi/StudentFoxLibraryBookScene.h"

#include "engine/animation/Animator.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/characters/npc/NPC.h"
#include "game/characters/party/PartnerManager.h"
#include "game/companions/joxxi/StudentFoxLibraryBoundsController.h"
#include "game/core/entities/AnimationTools.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/tools/GameTools.h"
#include "game/enemies/behaviour/Enemy.h"
#include "game/interface/screens/PauseController.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/world/conditions/DisableContainer.h"

void StudentFoxLibraryBookScene::AuthoringDefaults() {
    Base::AuthoringDefaults();
    startingDialogKey = "LibraryBookScene1";
}

void StudentFoxLibraryBookScene::StartScene() {
    // Leaves before control is taken away, since here only the followAgain action gives it back.
    if (!CanPlayScene()) return;
    PartnerManager::EnablePartnerAgency(false, this);
    ScenePlayer::EnablePlayerControl(false, this);
    const Ref<Animator> animator = npc->GetNpcAnimator();
    animator->speed = 1;
    animator->CrossFade("FollowWalk");
    if (const Ref<AnimationTools> tools = npc->object->GetBelow<AnimationTools>()) tools->otherAnimators = {{shelfBookAnimator, "TakeBook"}};
    ClearEnemies();
    PauseController::SetCherub("Joxxi");
    Base::StartScene();
    // She passes whoever stands in her way, as when she follows, and doesn't push him along.
    if (npc->myCollider) npc->myCollider->SetEnabled(false);
}

void StudentFoxLibraryBookScene::ClearEnemies() {
    // Measures the 10 units from the scene's own position, not from the player's.
    for (const Ref<Enemy>& each : GameTools::GetEnemiesNearby(Position(), 10)) {
        Instantiate(GameController::defaultDeathPoof, each->Position());
        each->object->Destroy();
    }
}

// Reached in two ways: through the takeBook action and as a registered operation.
void StudentFoxLibraryBookScene::StartMovingBook() { shelfBookAnimator->CrossFade("TakeBook"); }

NextPoint StudentFoxLibraryBookScene::GetNextPoint(const std::string& point) {
    if (point != "LibraryBookScene1") return {};
    // Any result other than 1 counts as no promise: 0, for example, leads to
    // "LibraryBookScene1Nope", and joxxiLibraryToldWillGoBack stays as it was.
    if (GetNPC()->GetCharacterOptionResult(point) != 1) return {"LibraryBookScene1Nope", [this] { FindBook(); }};
    return {"LibraryBookScene1GoBack", [this] {
                FindBook();
                Story::joxxiLibraryToldWillGoBack = true;
                delveDeeperScene->EnableChildren();
            }};
}

// The bounds controller reads the story value only in its first frame, so the bounds are also
// switched directly here. The saved value makes it choose the same bounds on a later visit.
void StudentFoxLibraryBookScene::FindBook() {
    Story::joxxiLibraryScene = JoxxiLibrary::FoundBook;
    SaveManager::EnableJoxxiMachineScene();
    boundsController->SwitchToFoundBookBounds();
}

void StudentFoxLibraryBookScene::PerformCustomAction(const std::string& anAction) {
    if (anAction == "playerFacePartner") {
        ScenePlayer::playerControl->FacePosition(npc->Position());
    } else if (anAction == "takeBook") {
        // She has walked past him meanwhile.
        ScenePlayer::playerControl->FacePosition(npc->Position());
        StartMovingBook();
    } else if (anAction == "followAgain") {
        // Undoes the two holds of StartScene, naming the same object as there.
        PartnerManager::EnablePartnerAgency(true, this);
        ScenePlayer::EnablePlayerControl(true, this);
        PartnerManager::SetJoxxiWorry(30);
    }
}

REGISTER_COMPONENT(StudentFoxLibraryBookScene, FIELDS(shelfBookAnimator, delveDeeperScene, boundsController), OPERATIONS(StartMovingBook))
