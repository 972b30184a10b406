#include "game/companions/alice/AliceFlashbackSetup.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/characters/paths/WaypointNodePath.h"
#include "game/companions/alice/BunSister.h"
#include "game/core/player/Player.h"
#include "game/save/SaveManager.h"
#include "game/world/ways/SpawnPoint.h"

void AliceFlashbackSetup::TriggerEnter(Ref<Collider> other) {
    if (!other->Get<Player>() || !IsEnabled()) return;
    SetEnabled(false);
    SetUp();
    // Whoever goes on from a place further inside finds that one again, too.
    const Ref<SpawnPoint> place = Get<SpawnPoint>(), saved = SaveManager::GetSpawnPoint();
    const bool isFurtherOn = saved && Get<Collider>()->Bounds().Contains(saved->Position());
    if (place && !isFurtherOn) SaveManager::SetSpawnPoint(place);
    Destroy();
}

void AliceFlashbackSetup::SetUp() {
    const bool isHere = wayThere && Get<Collider>()->Bounds().Contains(bunSister->Position());
    if (!isHere) bunSister->SetPosition(bunPosition->Position());
    bunSister->object->SetParent(nullptr);
    bunSister->object->SetActive(true);
    bunSister->CancelMyDialogs();
    bunSister->StopWaypointing();
    bunSister->StopMoving();
    if (oldScene) oldScene->Destroy();
    bunSister->SetScene(scene);
    bunSister->GetNpcAnimator()->CrossFade("Idle");
    bunSister->FaceDirection(Facing());
    bunSister->startAnimStateName = "Idle";
    // She notices him anew, and calls him, but only when her last words are gone, and not while he is with her already.
    bunSister->target = bunSister->GetPlayer();
    bunSister->After(1, [alice = bunSister] {
        if (!alice->IsMyDialogRunning()) alice->target = nullptr;
    });
    if (!isHere) return;
    bunSister->NavigatePath(wayThere, false);
    bunSister->ResumeWaypointing();
}

REGISTER_COMPONENT(AliceFlashbackSetup, FIELDS(bunSister, scene, bunPosition, wayThere, oldScene))
