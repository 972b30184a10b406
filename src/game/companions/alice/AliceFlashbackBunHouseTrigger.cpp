/*
 * Takes a companion in and out of a house along with the player. Entering this trigger warps her
 * in and gives her the house's scene; entering leaveBunHouseTrigger warps her out and takes the
 * scene away. sisterHere remembers which side she is on, so entering the same side twice does
 * nothing.
 */
#include "game/companions/alice/AliceFlashbackBunHouseTrigger.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/characters/paths/WaypointNodePath.h"
#include "game/companions/alice/BunSister.h"
#include "game/core/player/Player.h"
#include "game/world/areas/PlayerAreaCheck.h"
#include "game/world/ways/Warp.h"

void AliceFlashbackBunHouseTrigger::FirstFrame() { leaveBunHouseTrigger->OnPlayerEnter({this, &Self::PlayerLeaveBunHouseArea}); }

void AliceFlashbackBunHouseTrigger::Destroyed() {
    if (leaveBunHouseTrigger) leaveBunHouseTrigger->RemoveOnPlayerEnter({this, &Self::PlayerLeaveBunHouseArea});
}

void AliceFlashbackBunHouseTrigger::TriggerEnter(Ref<Collider> other) {
    // The player is tested first, because the exchange already sets sisterHere, which another
    // collider must not do.
    if (!other->Get<Player>() || std::exchange(sisterHere, true)) return;
    bunSister->startAnimStateName = "Idle";
    Lead(bunHouseWarp, bunPath);
    bunSister->SetScene(bunHouseAreaScene);
    bunNoSlash->SetActive(true);
}

void AliceFlashbackBunHouseTrigger::PlayerLeaveBunHouseArea() {
    if (!std::exchange(sisterHere, false)) return;
    Lead(bunHouseExitWarp, normalPath);
    bunSister->SetScene(nullptr);
    // What she had still to say belongs in the house.
    bunSister->SetCurrentDialogKey("");
}

void AliceFlashbackBunHouseTrigger::Lead(Ref<Warp> through, Ref<WaypointNodePath> path) {
    // Her old way and movement end before the warp, so that she doesn't head for a point in the
    // place she has left.
    bunSister->StopWaypointing();
    bunSister->StopMoving();
    through->WarpHere(bunSister->object);
    bunSister->NavigatePath(path);
}

REGISTER_COMPONENT(AliceFlashbackBunHouseTrigger,
                   FIELDS(bunSister, normalPath, bunPath, bunHouseWarp, bunHouseExitWarp, bunHouseAreaScene, leaveBunHouseTrigger, bunNoSlash))
