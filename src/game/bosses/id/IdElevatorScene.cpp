/*
 * Plays Id's talk at the elevator and the ride that goes with it. StartScene takes the player's
 * control and queues StartElevator behind a pause; a custom action can start the ride as well.
 * StartElevator gives control back and gathers the riders, and OnElevatorStop makes Id an ordinary
 * partner for talk again. The elevator can't be used by hand while this scene exists. A second
 * component lets Id speak when he passes a trigger.
 */
#include "game/bosses/id/IdElevatorScene.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/bosses/id/IdNpc.h"
#include "game/characters/party/PartnerManager.h"
#include "game/characters/paths/WaypointNodePath.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/dialog/DialogManager.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/world/ways/Elevator.h"

void IdElevatorScene::AuthoringDefaults() {
    Base::AuthoringDefaults();
    // The scene has to outlast the words, as the ride and its stop are still to come.
    endSceneOnDialogEnd = false;
    startingDialogKey = "bigSwordElevatorScene";
}

void IdElevatorScene::Created() {
    if (elevator) elevator->canInteract = false;
}

void IdElevatorScene::Destroyed() {
    if (elevator) elevator->canInteract = true;
}

Ref<IdNpc> IdElevatorScene::GetIdNpc() { return GetNPC().As<IdNpc>(); }

void IdElevatorScene::StartScene() {
    if (!CanPlayScene()) return;
    Base::StartScene();
    ScenePlayer::EnablePlayerControl(false, this);
    BringPartners();
    DialogManager::AddPause(1);
    DialogManager::AddActionTrigger({this, &IdElevatorScene::StartElevator});
}

Routine IdElevatorScene::BringPartners() {
    // Partners set off a second after the scene begins, while the dialog queue runs on its own.
    co_await Seconds(1);
    PartnerManager::PartnersFollowPath(partnerPath);
}

void IdElevatorScene::PerformCustomAction(const std::string& anAction) {
    Base::PerformCustomAction(anAction);
    if (anAction == "startElevator") StartElevator();
}

void IdElevatorScene::StartElevator() {
    // Comes before the check, so that the player isn't left without control if the elevator can't
    // go.
    ScenePlayer::EnablePlayerControl(true, this);
    if (!elevator || !elevator->CanActivate()) return;
    // The player, this scene's own object and all current partners ride along.
    std::vector<Ref<Object>> riders{GetPlayer(), object};
    for (const Ref<Object>& each : PartnerManager::GetCurrentPartnerObjects()) riders.push_back(each);
    // The player may have spoken to Id from beside the elevator.
    const Ref<Collider> deck = elevator->elevatorBounds;
    // Done before the elevator starts: a player outside the deck's bounds is put at its centre.
    // Without elevatorBounds, nobody is moved.
    if (deck && !deck->Contains(Vector2(GetPlayer()->Position()))) GetPlayer()->SetPosition(deck->Bounds().center);
    elevator->ActivateElevator(riders);
    // Id can't be spoken to during the ride; OnElevatorStop allows it again.
    GetNPC()->canInteract = false;
    elevator->OnElevatorStop({this, &IdElevatorScene::OnElevatorStop});
}

void IdElevatorScene::OnElevatorStop() {
    // The ride may have ended in the middle of Id's words.
    if (GetNPC()->IsMyDialogRunning()) npc->CancelMyDialogs();
    npc->canInteract = true;
    npc->ChangeLayer(0);
    // He stands elsewhere on the deck now, and answers who is near.
    npc->interactableInTriggerArea = false;
    npc->interactionRange = 2;
    // Ends the walk along partnerPath that BringPartners began.
    PartnerManager::PartnersFollowPlayer();
    SaveManager::SetInt("HasSeenElevatorId", 1);
    Story::hasSeenId = true;
}

REGISTER_COMPONENT(IdElevatorScene, FIELDS(elevator, partnerPath))

void IdElevatorAsynchDialog::TriggerEnter(Ref<Collider> other) {
    // Only when Id's body enters, not one of the trigger areas around him.
    if (other->isTrigger) return;
    // The collider may sit on a child of Id, so IdNpc is looked for from there upwards. Bodies
    // without one set off nothing.
    if (const Ref<IdNpc> id = other->object->GetAbove<IdNpc>()) id->ForceSayDialogAsynch(asynchDialogKey);
}

REGISTER_COMPONENT(IdElevatorAsynchDialog, FIELDS(asynchDialogKey))
