/*
 * Asks the player to take Joxxi along and makes her his partner once he agrees. GetNextPoint leads
 * every no back to the question, while throwing the book and joining are registered as operations
 * of their own.
 */
#include "game/companions/joxxi/StudentFoxLibraryScene.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/characters/party/PartnerManager.h"
#include "game/companions/joxxi/StudentFox.h"
#include "game/core/entities/SpriteRendererModifyer.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/interface/screens/PauseController.h"
#include "game/save/StoryValues.h"
#include "game/world/things/Bouncy.h"
#include "game/world/ways/SpawnPoint.h"

void StudentFoxLibraryScene::AuthoringDefaults() {
    Base::AuthoringDefaults();
    // The scene outlasts its dialog; LibrarySceneBecomePartner closes it by clearing isPlaying.
    endSceneOnDialogEnd = false;
    startingDialogKey = "LibraryScene1";
}

// Result 0 is yes and 1 is no; any other result stays on the same question. Answering 1, 1 and 0
// leads through "LibraryScene1No", "LibraryScene1ReAsk", "LibraryScene1NoAgain" and
// "LibraryScene1ReAsk" to "LibraryScene1Yes".
NextPoint StudentFoxLibraryScene::GetNextPoint(const std::string& point) {
    const int answer = GetNPC()->GetCharacterOptionResult(point);
    if (point == "LibraryScene1") return {answer == 0 ? "LibraryScene1Yes" : answer == 1 ? "LibraryScene1No" : point};
    if (point == "LibraryScene1No" || point == "LibraryScene1NoAgain") return {"LibraryScene1ReAsk"};
    if (point == "LibraryScene1ReAsk") return {answer == 0 ? "LibraryScene1Yes" : answer == 1 ? "LibraryScene1NoAgain" : point};
    return {};
}

void StudentFoxLibraryScene::LibrarySceneThrowBook() {
    if (!flyingBook) return;
    flyingBook->object->SetActive(true);
    flyingBook->AddForce(flyingBookVelocity);
}

void StudentFoxLibraryScene::LibrarySceneBecomePartner() {
    // If the player has died while she was jumping, she doesn't join: the scene plays again.
    if (!ScenePlayer::player) return;
    Story::joxxiLibraryScene = JoxxiLibrary::Joined;
    if (const Ref<StudentFox> joxxi = GetNPC().As<StudentFox>()) joxxi->BecomePartner();
    PartnerManager::EnablePartnerAgency(true);
    if (postSceneSpawnPoint) postSceneSpawnPoint->SetAsSpawnPoint();
    // This offset and the sorting order below are added to the present values, so joining must run
    // once a scene: a second call would shift her twice.
    npc->SetPosition(npc->Position() + jumpDownOffset);
    npc->GetNpcAnimator()->CrossFade("FollowIdle");
    for (const Ref<SpriteRendererModifyer>& each : spriteModifyers) each->orderModifyer += static_cast<float>(modifyerOffset);
    if (const Ref<Collider> collider = Get<Collider>()) collider->SetEnabled(true);
    Story::regainPartners = false;
    PauseController::SetCherub("Joxxi");
    // From now on she answers with what she thinks of the way.
    isPlaying = false;
}

REGISTER_COMPONENT(StudentFoxLibraryScene, FIELDS(flyingBook, flyingBookVelocity, spriteModifyers, modifyerOffset, jumpDownOffset, postSceneSpawnPoint),
                   OPERATIONS(LibrarySceneThrowBook, LibrarySceneBecomePartner))
