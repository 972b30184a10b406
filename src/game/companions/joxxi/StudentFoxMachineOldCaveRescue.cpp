/*
 * Moves the player, his partners and the camera to moveTo when he enters the trigger, but only
 * once the story is past GrampsCame.
 */
#include "game/companions/joxxi/StudentFoxMachineOldCaveRescue.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/player/Player.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/save/StoryValues.h"

void StudentFoxMachineOldCaveRescue::TriggerEnter(Ref<Collider> other) {
    if (!other->object->HasTag("Player") || Story::joxxiMachine <= JoxxiMachine::GrampsCame) return;
    // Read before the move, because the partners' jump needs the place he left.
    const Vector3 before = ScenePlayer::player->Position();
    ScenePlayer::player->SetPosition(moveTo->Position());
    PartnerManager::JumpPartnersImmediately(before);
    SceneCamera::InstantJumpCameraToPlayer();
}

REGISTER_COMPONENT(StudentFoxMachineOldCaveRescue, FIELDS(moveTo))
